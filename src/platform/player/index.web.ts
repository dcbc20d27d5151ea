import type { Player } from './types';

export const player: Player = {
  play(path) {
    const sound = new Audio(path);
    let end = (_whole: boolean) => {};
    const ended = new Promise<boolean>((resolve) => {
      end = resolve;
    });
    sound.onended = () => end(true);
    sound.onerror = () => end(false);
    sound.play().catch(() => end(false));
    ended.then(() => sound.pause());
    return { ended, stop: () => end(false), pause: () => sound.pause() };
  },
};
