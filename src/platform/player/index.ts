import { createAudioPlayer } from 'expo-audio';
import type { Player, Playing } from './types';

/** `rings`: again and again, and its end leaves a call on an iPhone its sound. */
export function play(path: string, rings = false): Playing {
  const sound = createAudioPlayer(path, { keepAudioSessionActive: rings });
  let end = (_whole: boolean) => {};
  const ended = new Promise<boolean>((resolve) => {
    end = resolve;
  });
  sound.addListener('playbackStatusUpdate', ({ didJustFinish, error }) => {
    if (didJustFinish || error) end(didJustFinish);
  });
  sound.loop = rings;
  sound.play();
  ended.then(() => {
    sound.pause(); // other apps go on
    sound.remove(); // which only forgets it
    sound.release();
  });
  return { ended, stop: () => end(false), pause: () => sound.pause() };
}

export const player: Player = { play: (path) => play(path) };
