import { createAudioPlayer } from 'expo-audio';
import type { Player } from './types';

export const player: Player = {
  play(path) {
    const sound = createAudioPlayer(path);
    let end = (_whole: boolean) => {};
    const ended = new Promise<boolean>((resolve) => {
      end = resolve;
    });
    sound.addListener('playbackStatusUpdate', ({ didJustFinish, error }) => {
      if (didJustFinish || error) end(didJustFinish);
    });
    sound.play();
    ended.then(() => sound.remove());
    return { ended, stop: () => end(false), pause: () => sound.pause() };
  },
};
