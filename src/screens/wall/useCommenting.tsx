import type { FlashListRef } from '@shopify/flash-list';
import { type ReactNode, type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { tickerHeight } from '../../components/screen/TickerRoom';
import { useBackKey } from '../../components/screen/useBackKey';
import { useChange } from '../../components/useChange';
import { useLatest } from '../../components/useLatest';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import type { CommentDetail, WorldWallPost } from '../../models/worldWall';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { deleteComment, type PostRef, sendComment } from '../../services/world/wallPosts';
import type { Draft } from '../../stores/chat/Draft';
import { draftOf } from '../../stores/chat/drafts';
import { after } from '../../utils/after';
import { CommentInputFooter } from './CommentInputFooter';

type Person = CommentDetail['user'];

interface Target {
  post: PostRef;
  /** The author of the comment that is replied to. */
  user?: Person;
  draft: Draft;
  /** True if the comment could not be sent, and is back in the field. */
  isBack?: boolean;
}

export const placeholderFor = (answered: Person | undefined): string =>
  answered ? `${translate('symbolReply')}：${answered.nickname}` : translate('onlyVisableToYouTwo');

/** The draft of a comment. It is stored, so closing the field or the page doesn't lose it. */
export const commentOn = (post: string | number, answered?: Person): Draft =>
  draftOf(`comment@${post}@${answered?.id ?? ''}`);

/** Offers to delete the member's own comment. */
export const offerDeletion = (post: PostRef, comment: CommentDetail) =>
  offer(['delete', () => deleteComment(post, comment)]);

/** The comment field of a list of posts. The post stays visible above the field and the keyboard. */
export function useCommenting(
  list: RefObject<FlashListRef<WorldWallPost> | null>,
  posts: () => readonly WorldWallPost[],
  aboveTabs = false,
) {
  const [target, setTarget] = useState<Target>();
  const field = useRef<TextInput>(null);
  const latest = useLatest(posts);
  const { bottom } = useSafeAreaInsets();

  /** Scrolls to the end of a post, where its comments are, leaving `room` points below it. */
  const showEnd = useCallback(
    (post: PostRef, room = 0) => {
      const { current } = list;
      const place = current?.getLayout(latest.current().findIndex(({ id }) => id === post.id));
      if (!current || !place) return;
      const end = current.getFirstItemOffset() + place.y + place.height;
      current.scrollToOffset({ offset: end + room - current.getWindowSize().height, animated: false });
    },
    [list],
  );
  useEffect(() => {
    if (target) return after(100, () => showEnd(target.post));
  }, [target, showEnd]);
  useChange(createStores().appStore, 'isKeyboardShow', (shown) => {
    if (shown && target) setTimeout(() => showEnd(target.post), 50);
  });

  const footer: ReactNode = target && (
    <CommentInputFooter
      ref={field}
      key={`${target.post.id} ${target.user?.id}`}
      autoFocus={!target.isBack}
      draft={target.draft}
      aboveTabs={aboveTabs}
      placeholder={placeholderFor(target.user)}
      sendText={async (text) => {
        setTarget(undefined);
        setTimeout(() => showEnd(target.post, tickerHeight + bottom), 100);
        const isSent = await sendComment(target.post, text, target.user);
        if (!isSent) setTarget((next) => next ?? { ...target, isBack: true });
        return isSent;
      }}
    />
  );
  const write = useCallback((post: PostRef, user?: Person) => {
    setTarget({ post, user, draft: commentOn(post.id, user) });
    field.current?.focus(); // opens the keyboard, even if the field was open already
  }, []);
  const close = useCallback(() => setTarget(undefined), []);
  useBackKey(close, target !== undefined);
  /**
   * Props for the view around the rest of the page: a touch there closes the comment field, and still reaches
   * its target.
   */
  const elsewhere = {
    onStartShouldSetResponderCapture() {
      // Close the comment field with a delay: otherwise the page would move under the finger, and the touch
      // would miss its target.
      if (target) setTimeout(() => setTarget((now) => (now === target ? undefined : now)), 200);
      return false;
    },
  };
  return { write, close, elsewhere, footer };
}
