import { observer } from 'mobx-react-lite';
import { type RefObject, startTransition, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInput } from 'react-native';
import { isGone } from '../../api/ApiFailure';
import { worldWallApi } from '../../api/worldWallApi';
import { Waiting } from '../../components/list/Waiting';
import { useScreen } from '../../components/screen/useScreen';
import { W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { useLatest } from '../../components/useLatest';
import { useLoad } from '../../components/useLoad';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { CommentDetail, WorldWallPost } from '../../models/worldWall';
import { isMe } from '../../services/user/isMe';
import { openHomePage } from '../../services/user/openHomePage';
import { deletePost, sendComment } from '../../services/world/wallPosts';
import { repeatIfChanged } from '../../utils/repeatIfChanged';
import { CommentInputFooter } from './CommentInputFooter';
import { WorldWallPostItem } from './item/WorldWallPostItem';
import { WallLikeAnimation } from './likes/WallLikeAnimation';
import { openFile } from './openFile';
import { type PostHost, PostHostContext } from './PostHost';
import { commentOn, offerDeletion, placeholderFor } from './useCommenting';
import { WallScreen } from './WallScreen';

/** One post with all its comments, and a comment field that is always open. */
export default observer(function WorldWallDetailScreen({
  route: { params },
}: PageProps<'WorldWallDetailScreen'>) {
  const { itemId, messageItem } = params;
  const { post, failure, again } = usePost(itemId);
  const [answered, setAnswered] = useState<CommentDetail['user']>();
  const draft = commentOn(itemId, answered);
  const field = useRef<TextInput>(null);
  const scroller = useRef<ScrollView>(null);

  const latest = useLatest(draft);
  /**
   * Switches the input bar to a reply to `user`, or to a comment on the post. Moves the text that is typed
   * already to the new draft if that one is empty.
   */
  const write = useCallback(
    (user?: CommentDetail['user']) => {
      const { current } = latest;
      const next = commentOn(itemId, user);
      if (next !== current && next.isEmpty) {
        next.bringBack(current.written);
        current.clear();
      }
      setAnswered(user);
      field.current?.focus();
      showEnd(scroller);
    },
    [itemId],
  );
  const isThere = post !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: opens the reply once the post is loaded
  useEffect(() => {
    if (isThere && messageItem) write(messageItem.user);
  }, [isThere]);
  useLastInView(scroller, post?.comments.filter(({ user }) => isMe(user.id)).length);

  const host = useMemo((): PostHost => {
    return {
      isDetail: true,
      openFile,
      openHomePage,
      comment: () => write(),
      touchComment(shown, comment) {
        if (isMe(comment.user.id)) offerDeletion(shown, comment);
        else write(comment.user);
      },
      deleteComment: offerDeletion,
      deletePost,
    };
  }, [write]);

  return (
    <WallScreen title={translate('details')}>
      <ScrollView
        ref={scroller}
        style={styles.page}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={() => {
          // In browsers, `keyboardDismissMode` would also hide the keyboard when the page scrolls by itself.
          ui.hideKeyboard();
          WallLikeAnimation.hideNumber();
        }}
      >
        {!post && <Waiting failure={failure} onRetry={again} />}
        {post && (
          <PostHostContext value={host}>
            <WorldWallPostItem item={post} index={0} />
          </PostHostContext>
        )}
      </ScrollView>
      <CommentInputFooter
        ref={field}
        draft={draft}
        placeholder={placeholderFor(answered)}
        sendText={(text) => {
          if (!post) return false; // the post isn't loaded yet
          field.current?.blur();
          return sendComment(post, text, answered);
        }}
      />
    </WallScreen>
  );
});

type Scroller = RefObject<ScrollView | null>;

/** Scrolls to the newest comment, once the page has its new height. */
const showEnd = (scroller: Scroller) => void setTimeout(() => scroller.current?.scrollToEnd(), 100);

/** Scrolls to the newest comment when the keyboard opens, and when the member has commented. */
function useLastInView(scroller: Scroller, ownComments: number | undefined): void {
  const known = useRef(ownComments);
  useEffect(() => {
    if (known.current !== undefined && ownComments! > known.current) showEnd(scroller);
    known.current = ownComments;
  }, [scroller, ownComments]);
  useChange(createStores().appStore, 'isKeyboardShow', (shown) => shown && showEnd(scroller));
}

/** Loads a post, and applies later changes to it. */
function usePost(id: string) {
  const screen = useScreen();
  const [post, setPost] = useState<WorldWallPost>();
  const latest = useLatest(post);
  const [failure, again] = useLoad(async () => {
    try {
      const loaded = await repeatIfChanged(
        () => worldWallApi.getWorldWallMsgDetail(id),
        () => [latest.current],
      );
      // A transition, so that the page reacts to touches while React renders hundreds of comments.
      startTransition(() => setPost(loaded));
    } catch (failure) {
      if (isGone(failure)) ui.toast(translate('dynamicDeleted'));
      throw failure;
    }
  }, [id]);
  useChange(eventConfig, 'worldWallUIEvent', (news) => {
    if (!news || !('msgId' in news) || !sameId(news.msgId, id)) return;
    if (news.type === 'changeMsg') setPost((old) => old && news.change(old));
    else if (news.type === 'deleteMsg') screen.close();
  });
  return { post, failure, again };
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingTop: 15 * W },
});
