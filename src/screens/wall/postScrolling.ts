import { type FocusedPost, postInView } from './FocusedPost';
import { WallLikeAnimation } from './likes/WallLikeAnimation';
import { scrollUtil } from './scrollUtil';

/**
 * The scroll handlers of a list of posts: when scrolling stops, the visible post gets the focus. `close`
 * closes the comment field.
 */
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
