import { expect, test, vi } from 'vitest';
import { overlay } from '../../../components/overlay/layer';
import { LikeAnimation } from './WallLikeAnimation';

vi.mock('./WallLikeAnimationLayer', () => ({ WallLikeAnimationLayer: () => null }));

test('a like that no page could show does not keep later ones from being shown', () => {
  vi.useFakeTimers();
  const animation = new LikeAnimation();
  const like = () => animation.play({ x: 0, y: 0 }, 1, 6);
  like(); // its page has just been left
  vi.advanceTimersByTime(5000);
  const add = vi.fn();
  const stop = overlay.addHost({ type: 'Praise', add, remove: () => {} });
  like();
  stop();
  vi.useRealTimers();
  expect(add).toHaveBeenCalledOnce();
});
