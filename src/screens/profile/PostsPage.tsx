import type { FlashListRef } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type ReactElement, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../components/Backdrop';
import type { Paged } from '../../components/list/Paged';
import { PagedListView } from '../../components/list/PagedListView';
import { PageOverlays } from '../../components/overlay/PageOverlays';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useScrolled } from '../../components/screen/useScrolled';
import { Parts, useParts } from '../../components/Together';
import { Style, W } from '../../components/theme';
import { config } from '../../core/config';
import { FileCacheType, TouristAuthType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { Gender, type UserInfo } from '../../models/user';
import type { WorldWallPost } from '../../models/worldWall';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';
import { isMe } from '../../services/user/isMe';
import { openHomePage } from '../../services/user/openHomePage';
import { deletePost } from '../../services/world/wallPosts';
import { RefreshState } from '../../stores/paging/PagedList';
import { FocusedPost, FocusedPostContext } from '../wall/FocusedPost';
import { WallPostItem } from '../wall/item/WallPostItem';
import { type PostHost, PostHostContext } from '../wall/PostHost';
import { placeOfFile } from '../wall/pages';
import { postScrolling } from '../wall/postScrolling';
import { offerDeletion, useCommenting } from '../wall/useCommenting';
import { asMember, mayLike, refuse, viewerPage } from './access';
import { CompetitionBadge } from './CompetitionBadge';

interface Props {
  /** `undefined` while no card of the Home tab is in view. */
  userId?: string;
  /** The known part of the member's record. */
  user: Partial<UserInfo>;
  isSelf: boolean;
  /** Reloads the member's record. The posts are reloaded separately. */
  reloadUser: () => void;
  /** Whether the member's record still loads. */
  isLoading?: boolean;
  /** Its parts and the posts below them appear together. */
  header: ReactElement;
  /** Renders the bar at the top, which shows the name after scrolling. */
  bar: (scrolled: boolean) => ReactNode;
  /** True in the Profile tab, where the tab bar covers the bottom of the page. */
  isTab?: boolean;
  /**
   * False while the Home tab shows its feed. This page then pauses its videos, and shows no animations of
   * likes.
   */
  active?: boolean;
}

const { isIphoneX, isAndroidLong, tabsBelow } = Style.Constants;

function backgroundOf(gender: UserInfo['gender']) {
  const name = gender === Gender.man ? 'homePageBg_male' : 'homePageBg_female';
  return isIphoneX || isAndroidLong ? (`${name}_x` as const) : name;
}

/** The empty list that a member's page shows before the posts are requested. */
const noPosts: Paged<WorldWallPost> = { list: [], refreshState: RefreshState.Idle, load() {} };

/** Returns the handlers for the posts. Whoever may not use one is told why. */
const hostOf = (
  posts: Paged<WorldWallPost>,
  isSelf: boolean,
  write: ReturnType<typeof useCommenting>['write'],
): PostHost => ({
  openHomePage: (id) => asMember(() => openHomePage(id))(),
  comment: (post) => asMember(() => write(post))(),
  touchComment: (post, comment) =>
    asMember(() => {
      if (isMe(comment.user.id)) offerDeletion(post, comment);
      else write(post, comment.user);
    })(),
  deleteComment: offerDeletion,
  deletePost(post) {
    if (createStores().selfStore.isApproved()) deletePost(post);
    else if (!ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common, true)) refuse();
  },
  likeCheck: mayLike,
  openFile(post, index) {
    const params = {
      canSave: false,
      source: posts.list.map((one) => (one.id === post.id ? post : one)),
      sourceIndex: placeOfFile(posts.list, post.id, index),
      thumbSize: config.imgSize.worldWallImgScaleSize,
      cacheType: isSelf ? FileCacheType.Common : FileCacheType.Cache,
    };
    ui.openAbove(viewerPage('MediaPreview'), params);
  },
});

/** The page of a member: the header, and below it the member's posts. */
export const PostsPage = observer((props: Props) => {
  const {
    userId = '',
    user,
    isSelf,
    reloadUser,
    isLoading,
    header,
    bar,
    isTab = false,
    active = true,
  } = props;
  const { homePageStore } = createStores();
  const insets = useSafeAreaInsets();
  const list = useRef<FlashListRef<WorldWallPost>>(null);
  const [scrolled, onScroll] = useScrolled();

  const parts = useParts(userId, isLoading);
  const posts = (parts.areReady && homePageStore.allUserWorldWallList.get(userId)) || noPosts;
  const { write, close, elsewhere, footer } = useCommenting(list, () => posts.list, isTab);

  const host = useMemo(() => hostOf(posts, isSelf, write), [posts, isSelf, write]);
  // The videos of the posts play automatically, except in the Profile tab. They pause while another page is
  // above.
  const [focus] = useState(() => new FocusedPost());
  const { isFront } = useScreen({
    onFocus: () => focus.setFront(active),
    onBlur: () => focus.setFront(false),
  });
  useEffect(() => focus.setFront(active && isFront()), [focus, active, isFront]);
  const scrolling = postScrolling(focus, close);

  return (
    <Screen header={null} dark avoidKeyboard>
      <Backdrop name={backgroundOf(user.gender)} />
      <PageOverlays type="Praise" active={active}>
        <View style={[styles.page, { paddingTop: insets.top }]}>
          <View style={styles.page} {...elsewhere}>
            {bar(scrolled)}
            <PostHostContext value={host}>
              <FocusedPostContext value={isTab ? undefined : focus}>
                <PagedListView
                  ref={list}
                  paged={posts}
                  onPull={reloadUser}
                  Row={WallPostItem}
                  keyOf={({ id }) => id}
                  ListHeaderComponent={<Parts value={parts}>{header}</Parts>}
                  contentContainerStyle={isTab ? styles.aboveTabs : styles.content}
                  empty={
                    posts.refreshState === RefreshState.NoMoreData ? (
                      <Text style={styles.nothing}>{translate('AllLoaded')}</Text>
                    ) : undefined
                  }
                  {...scrolling}
                  onScroll={(event) => {
                    onScroll(event);
                    scrolling.onScroll();
                  }}
                />
              </FocusedPostContext>
            </PostHostContext>
            <CompetitionBadge competition={user.competition} isTab={isTab} />
          </View>
          {footer}
        </View>
      </PageOverlays>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: 73 * W },
  aboveTabs: { paddingBottom: 73 * W - tabsBelow },
  nothing: { paddingVertical: 20 * W, fontSize: 14, textAlign: 'center', color: '#AAAAAA' },
});
