import { type FocusedPost, postInView } from './FocusedPost';
import { WallLikeAnimation } from './likes/WallLikeAnimation';
import { scrollUtil } from './scrollUtil';

/** What a list of posts does while it moves: once it rests, the post in view has the focus. `close`: the comment field. */
export function postScrolling(focus: FocusedPost, close: () => void) {
  const settled = () => focus.settle();
  return {
    viewabilityConfig: postInView,
    onFocusRow(_post: unknown, index: number) {
      focus.next = index;
    },
    onScroll: () => scrollUtil.scrollEndEvent('onScroll', settled),
    onScrollEndDrag: () => scrollUtil.scrollEndEvent('onScrollEndDrag', settled),
    onMomentumScrollEnd: () => scrollUtil.scrollEndEvent('onMomentumScrollEnd', settled),
    onScrollBeginDrag() {
      WallLikeAnimation.hideNumber();
      close();
    },
  };
}
