import { createAudioPlayer } from 'expo-audio';
import type { Player, Playing } from './types';

/**
 * Plays a sound. `rings` repeats it, and keeps an iPhone's audio session active afterwards, because the call
 * that rings needs the session.
 */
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
  try {
    sound.play();
  } catch {
    end(false); // an iPhone plays nothing while it is used for a phone call
  }
  ended.then(() => {
    sound.pause(); // `remove` doesn't stop the sound, nor let other apps' sound go on
    sound.remove();
    sound.release();
  });
  return { ended, stop: () => end(false), pause: () => sound.pause() };
}

export const player: Player = { play: (path) => play(path) };
