import type { FlashListRef } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Dot } from '../../components/Badge';
import { PagedListView } from '../../components/list/PagedListView';
import { LocalPicture, Picture } from '../../components/Picture';
import { useWhileFront } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { across, centred, circle, colors, row, touch, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { MemberPicture } from '../../components/user/MemberPicture';
import { config } from '../../core/config';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { WorldWallPost } from '../../models/worldWall';
import { newMessages } from '../../services/chat/display/newMessages';
import { isMe } from '../../services/user/isMe';
import { openHomePage } from '../../services/user/openHomePage';
import { deleteComment, deletePost } from '../../services/world/wallPosts';
import { RefreshState } from '../../stores/paging/PagedList';
import { after } from '../../utils/after';
import { FocusedPost, FocusedPostContext } from './FocusedPost';
import { WorldWallPostItem } from './item/WorldWallPostItem';
import { offerNewPost } from './newPost';
import { openFile } from './openFile';
import { type PostHost, PostHostContext } from './PostHost';
import { postScrolling } from './postScrolling';
import { useCommenting } from './useCommenting';
import { WallScreen } from './WallScreen';

const labelStays = 5000;

const openNotices = () => ui.open('WorldWallNotificationScreen');

/** The posts of all members. The page stays mounted below the tabs and keeps its scroll position. */
export default observer(function WorldWallScreen() {
  const { worldWallStore, bubbleStore } = createStores();
  const posts = worldWallStore.result;
  const list = useRef<FlashListRef<WorldWallPost>>(null);
  const [focus] = useState(() => new FocusedPost());
  const place = useRef(0);
  const { write, close, footer } = useCommenting(list, () => posts.list);

  useChange(eventConfig, 'worldWallUIEvent', (news) => {
    if (news?.type !== 'sendMsgSuccess') return;
    place.current = 0;
    list.current?.scrollToOffset({ offset: 0, animated: true });
  });

  useWhileFront(() => {
    focus.setFront(true);
    bubbleStore.clearLastWorldWallAvatarAndUserId();
    return () => focus.setFront(false);
  });
  // Browsers forget the scroll position of a page that lies below another one.
  useWhileFront(() => {
    const offset = place.current;
    return after(50, () => list.current?.scrollToOffset({ offset, animated: false }));
  });

  const refresh = () => {
    if (posts.list.length) list.current?.scrollToOffset({ offset: 0, animated: true });
    worldWallStore.getWorldWallList(RefreshState.HeaderRefreshing);
  };

  const host = useMemo(
    (): PostHost => ({
      openFile,
      openHomePage,
      comment: (post) => write(post),
      touchComment(post, { user }) {
        if (!isMe(user.id)) write(post, user);
      },
      deleteComment,
      deletePost,
      closeInput: close,
    }),
    [write, close],
  );

  const scrolling = postScrolling(focus, close);
  return (
    <WallScreen
      title={translate('worldWall')}
      onPressTitle={refresh}
      corner={<Corner hasNews={!!bubbleStore.showMainBubble?.discover.myWorldWallMsgNum} />}
    >
      <View style={styles.list}>
        <PostHostContext value={host}>
          <FocusedPostContext value={focus}>
            <PagedListView
              loads
              ref={list}
              paged={posts}
              Row={WorldWallPostItem}
              keyOf={({ id }) => id}
              ListHeaderComponent={<Notices />}
              keyboardShouldPersistTaps="handled"
              {...scrolling}
              onScroll={({ nativeEvent }) => {
                if (focus.isPageFront) place.current = nativeEvent.contentOffset.y;
                scrolling.onScroll();
              }}
            />
          </FocusedPostContext>
        </PostHostContext>
        <NewPosts
          onPress={() => {
            focus.settle(0);
            refresh();
          }}
        />
      </View>
      {footer}
    </WallScreen>
  );
});

/** The button that loads new posts. It is shown for a moment each time the page comes to the front. */
const NewPosts = observer(({ onPress }: { onPress: () => void }) => {
  const { newLabel, result } = createStores().worldWallStore;
  const [hasJustOpened, setJustOpened] = useState(false);
  useWhileFront(() => {
    setJustOpened(true);
    const stop = after(labelStays, () => setJustOpened(false));
    return () => {
      stop();
      setJustOpened(false);
    };
  });
  if (!hasJustOpened || !newLabel || result.isLoading) return null;
  return (
    <View style={styles.label} pointerEvents="box-none">
      <Tap label={translate('newWallPosts')} onPress={onPress}>
        <LocalPicture name="wallNewLabel" />
      </Tap>
    </View>
  );
});

const Corner = ({ hasNews }: { hasNews: boolean }) => (
  <View style={styles.corner}>
    <Tap label={translate('myMessage')} style={styles.icon} onPress={openNotices}>
      <Picture name="notificationIcon" width={16 * W} />
      {hasNews && <Dot corner={[6 * W, 8]} />}
    </Tap>
    <Tap label={translate('postMoment')} rest={1000} style={styles.icon} onPress={offerNewPost}>
      <Picture name="worldwall_camera_white_icon" />
    </Tap>
  </View>
);

/** The number of unread notifications, above the first post. */
const Notices = observer(() => {
  const { myWorldWallMsgNum: count = 0, myWorldWallLastMsgAvatar: avatar } =
    createStores().bubbleStore.showMainBubble?.discover ?? {};
  if (!count) return <View style={styles.strip} />;
  return (
    <View style={styles.notices}>
      <Tap style={styles.pill} onPress={openNotices}>
        <MemberPicture uri={avatar} thumb={config.imgSize.userAvatarSize_100_100} style={styles.face} />
        <Text style={styles.count}>{newMessages(count)}</Text>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  corner: { flexDirection: 'row' },
  icon: { ...centred, width: touch, height: touch },
  strip: { height: 15 * W },
  notices: { alignItems: 'center', paddingTop: 8 * W, paddingBottom: 20 * W },
  pill: {
    ...row,
    columnGap: 10 * W,
    paddingVertical: 6 * W,
    paddingLeft: 8 * W,
    paddingRight: 16 * W,
    borderRadius: 18 * W,
    backgroundColor: 'rgba(255,255,255,0.14)',
  },
  face: { ...circle(24 * W) },
  count: { fontSize: 13 * W, color: colors.nightWords },
  list: { flex: 1 },
  label: { ...across, top: 8 * W, alignItems: 'center' },
});
