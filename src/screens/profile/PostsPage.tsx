import type { FlashListRef } from '@shopify/flash-list';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactElement, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PagedListView } from '../../components/list/PagedListView';
import { PageOverlays } from '../../components/overlay/PageOverlays';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { Style, W } from '../../components/theme';
import { config } from '../../core/config';
import { FileCacheType, TouristAuthType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { Gender, type UserInfo } from '../../models/user';
import type { CommentDetail, WorldWallPost } from '../../models/worldWall';
import { ActionSheetUtil } from '../../services/overlay/ActionSheetUtil';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';
import { RefreshState } from '../../stores/paging/PagedList';
import { asMember, isApproved, refuse, viewer } from './access';
import { CommentBar } from './CommentBar';
import { CompetitionBadge } from './CompetitionBadge';
import { type PostHost, PostHostContext, PostRow } from './PostRow';
import { type CommentTarget, deleteComment, deletePost, placeOfFile, sendComment } from './posts';

interface Props {
  /** Nobody yet, while the Home tab has no card in focus. */
  userId?: string;
  /** As far as it is known. */
  user: Partial<UserInfo>;
  isSelf: boolean;
  /** Asks for the record again; the posts follow by themselves. */
  reloadUser: () => void;
  header: ReactElement;
  /** The bar at the top, which tells the name once the page has been scrolled. */
  bar: (scrolled: boolean) => ReactNode;
  /** The page belongs to a main tab, whose bar lies over its foot. */
  isTab?: boolean;
  /** False: what is thrown onto the page, such as the hearts of a like, is meant for another one. */
  active?: boolean;
}

const { isIphoneX, isAndroidLong, windowWidth, windowHeight } = Style.Constants;
const titleAfter = 50;

function backgroundOf(gender: UserInfo['gender']) {
  const name = gender === Gender.man ? 'homePageBg_male' : 'homePageBg_female';
  return isIphoneX || isAndroidLong ? (`${name}_x` as const) : name;
}

/** A member's page: who it is, above everything that this member has posted. */
export const PostsPage = observer((props: Props) => {
  const { userId = '', user, isSelf, reloadUser, header, bar, isTab = false, active = true } = props;
  const { homePageStore, appStore } = createStores();
  const insets = useSafeAreaInsets();
  const list = useRef<FlashListRef<WorldWallPost>>(null);
  const [scrolled, setScrolled] = useState(false);
  const [target, setTarget] = useState<CommentTarget>();

  const reload = useRef(reloadUser);
  reload.current = reloadUser;
  const paged = useMemo(() => {
    const entry = () => homePageStore.allUserWorldWallList.get(userId);
    return {
      get list() {
        return entry()?.list ?? [];
      },
      get refreshState() {
        return entry()?.refreshState ?? (userId ? RefreshState.FirstLoad : RefreshState.Idle);
      },
      load(state: RefreshState) {
        if (!userId) return;
        if (state === RefreshState.HeaderRefreshing) reload.current();
        homePageStore.getWorldWallListWithUserId(state, userId);
      },
    };
  }, [homePageStore, userId]);

  // The post that is written about stays in view above the field and the keyboard.
  useEffect(() => {
    if (!target) return;
    const show = () => {
      const index = paged.list.findIndex(({ id }) => id === target.postId);
      if (index >= 0) list.current?.scrollToIndex({ index, viewPosition: 1, animated: false });
    };
    const timer = setTimeout(show, 100);
    const stop = reaction(
      () => appStore.isKeyboardShow,
      (shown) => shown && setTimeout(show, 50),
    );
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [target, paged, appStore]);

  const host = useMemo((): PostHost => {
    const write = (post: WorldWallPost, answered?: CommentDetail['user']) =>
      setTarget({ owner: userId, postId: post.id, user: answered });
    const deleteAsked = async (post: WorldWallPost) => {
      const { type } = await ui.ask({
        type: 2,
        title: translate('deleteDynamic'),
        content: translate('areYouSureDeleteDynamic'),
        btnString: translate('delete'),
        cancelString: translate('cancel'),
      });
      if (type === 'confirm') deletePost(userId, post.id);
    };
    return {
      isSelf,
      comment: (post) => asMember(() => write(post))(),
      touchComment: (post, comment) =>
        asMember(() => {
          if (comment.user.id !== createStores().selfStore.userInfo?.id) write(post, comment.user);
          else
            ActionSheetUtil.showActionSheet({
              options: [translate('delete')],
              buttonIndex: (index) => index === 0 && deleteComment(userId, post.id, comment),
            });
        })(),
      remove(post) {
        if (isApproved()) deleteAsked(post);
        else if (!ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common, true)) refuse();
      },
      openFile(post, index) {
        const page = viewer('MediaPreview');
        const params = {
          canSave: false,
          source: [...paged.list],
          sourceIndex: placeOfFile(paged.list, post.id, index),
          thumbSize: config.imgSize.worldWallImgScaleSize,
          cacheType: isSelf ? FileCacheType.Common : FileCacheType.Cache,
        };
        ui.open(page, params, `${page}${userId}${Date.now()}`);
      },
    };
  }, [userId, isSelf, paged]);

  const send = (text: string) => {
    setTarget(undefined);
    if (target) sendComment(target, text);
  };

  return (
    <Screen header={null} dark avoidKeyboard>
      <Picture
        name={backgroundOf(user.gender)}
        width={windowWidth}
        height={windowHeight}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
      <PageOverlays type="Praise" active={active}>
        <View style={[styles.page, { paddingTop: insets.top }]}>
          {bar(scrolled)}
          <PostHostContext value={host}>
            <PagedListView
              ref={list}
              paged={paged}
              Row={PostRow}
              keyOf={({ id }) => id}
              ListHeaderComponent={header}
              contentContainerStyle={styles.content}
              empty={
                paged.refreshState === RefreshState.NoMoreData ? (
                  <Text style={styles.nothing}>{translate('AllLoaded')}</Text>
                ) : undefined
              }
              onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > titleAfter)}
              onScrollBeginDrag={() => setTarget(undefined)}
              onTouchStart={() => setTarget(undefined)}
            />
          </PostHostContext>
          <CompetitionBadge competition={user.competition} />
          {target && (
            <CommentBar
              key={`${target.postId}${target.user?.id}`}
              aboveTabs={isTab}
              placeholder={
                target.user
                  ? `${translate('symbolReply')}：${target.user.nickname}`
                  : translate('onlyVisableToYouTwo')
              }
              sendText={send}
            />
          )}
        </View>
      </PageOverlays>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: 73 * W },
  nothing: { paddingVertical: 20 * W, fontSize: 14, textAlign: 'center', color: '#AAAAAA' },
});
