import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { overlay } from '../../../components/overlay/layer';
import { createStores } from '../../../core/registry';
import { LikeAnimation } from './WallLikeAnimation';

vi.mock('./WallLikeAnimationLayer', () => ({ WallLikeAnimationLayer: () => null }));

const setRoute = (current: string) => Object.assign(createStores(), { appStore: { route: { current } } });
/** Opens a page that can show the animations of likes. `layers` are the animations that it shows. */
function openPage() {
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
  setRoute('Wall');
});
afterEach(() => void vi.useRealTimers());

test('after a like that no page could show, later ones are shown', () => {
  like(); // no page is open that could show the like
  vi.advanceTimersByTime(5000);
  const { layers, stop } = openPage();
  like();
  like();
  expect(layers.size).toBe(1);
  vi.advanceTimersByTime(5000);
  expect(layers.size).toBe(0);
  stop();
});

test('a like is shown on the current page, even right after a like on the previous page', () => {
  const list = openPage();
  like();
  list.stop(); // pages below another one show no new animations
  setRoute('Details');
  const details = openPage();
  like();
  expect(details.layers.size).toBe(1);
  details.stop();
});
