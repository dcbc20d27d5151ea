import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { overlay } from '../../../components/overlay/layer';
import { createStores } from '../../../core/registry';
import { LikeAnimation } from './WallLikeAnimation';

vi.mock('./WallLikeAnimationLayer', () => ({ WallLikeAnimationLayer: () => null }));

const turnTo = (current: string) => Object.assign(createStores(), { appStore: { route: { current } } });
/** The page in front, and how many layers it holds. */
function pageInFront() {
  const layers = new Set<number | undefined>();
  const stop = overlay.addHost({
    type: 'Praise',
    add: (key) => layers.add(key),
    remove: (key) => layers.delete(key),
  });
  return { layers, stop };
}

let animation: LikeAnimation;
const like = () => animation.play({ x: 0, y: 0 }, 1, 6);

beforeEach(() => {
  vi.useFakeTimers();
  animation = new LikeAnimation();
  turnTo('Wall');
});
afterEach(() => void vi.useRealTimers());

test('a like that no page could show does not keep later ones from being shown', () => {
  like(); // its page has just been left
  vi.advanceTimersByTime(5000);
  const { layers, stop } = pageInFront();
  like();
  like();
  expect(layers.size).toBe(1);
  vi.advanceTimersByTime(5000);
  expect(layers.size).toBe(0);
  stop();
});

test('a like shows on its own page, also right after one on the page before', () => {
  const list = pageInFront();
  like();
  list.stop(); // it takes nothing new while another page lies above it
  turnTo('Details');
  const details = pageInFront();
  like();
  expect(details.layers.size).toBe(1);
  details.stop();
});
