import { expect, test, vi } from 'vitest';
import { played } from '../../platform/player/index.node';
import { soundSerive } from './soundSerive';

test('a sound is played as often as asked, unless the next one takes its place', async () => {
  const ends: string[] = [];
  const first = soundSerive.play('ring.mp3', '/sounds', -1, () => ends.push('ring'));
  played[0].end(true);
  await expect.poll(() => played.length).toBe(2);

  const second = soundSerive.play('coin.mp3', '/sounds', 1, (whole) => ends.push(`coin ${whole}`));
  await first;
  played[2].end(true);
  await expect.poll(() => played.length).toBe(4);
  played[3].end(true);
  await second;
  expect(played.map(({ path }) => path.slice(8))).toEqual(['ring.mp3', 'ring.mp3', 'coin.mp3', 'coin.mp3']);
  expect(ends).toEqual(['coin true']);
});

test('a paused sound has not ended; when released, it ends without calling back', async () => {
  const onEnd = vi.fn();
  const playing = soundSerive.play('ring.mp3', '/sounds', 0, onEnd);
  soundSerive.pause();
  const sound = played[played.length - 1];
  const state = () =>
    Promise.race([playing.then(() => 'ended'), new Promise((go) => setTimeout(go, 10, 'paused'))]);
  expect([sound.paused, await state()]).toEqual([true, 'paused']);
  soundSerive.pause(true);
  expect(await state()).toBe('ended');
  expect(onEnd).not.toHaveBeenCalled();
});
