import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LikeCounter } from './LikeCounter';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function counter(affordable = 100) {
  const like = vi.fn(async (_count: number) => true);
  const onSpent = vi.fn();
  const likes = new LikeCounter({ like, affordable: () => affordable, onCount: () => {}, onSpent });
  return { likes, like, onSpent };
}

test('quick taps are paid together, later ones by themselves', async () => {
  const { likes, like } = counter();
  for (const pause of [300, 300, 600, 600]) {
    likes.tap();
    await vi.advanceTimersByTimeAsync(pause);
  }
  expect(like.mock.calls).toEqual([[3], [1]]);
  expect(likes.counted).toBe(0);
});

test('holding the button likes until the balance is used up; letting go then sends nothing more', async () => {
  const { likes, like, onSpent } = counter(3);
  likes.hold();
  await vi.advanceTimersByTimeAsync(1000);
  await likes.release();
  expect(like.mock.calls).toEqual([[3]]);
  expect(onSpent).toHaveBeenCalledOnce();
});

test('taps that wait when the post leaves the screen are not sent', async () => {
  const { likes, like } = counter();
  likes.tap();
  likes.stop();
  await vi.advanceTimersByTimeAsync(1000);
  expect(like).not.toHaveBeenCalled();
});
