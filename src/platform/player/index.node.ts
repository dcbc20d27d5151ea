import type { Player } from './types';

/** What a test's phone has played; each sound lasts until the test ends or stops it. */
export const played: { path: string; paused?: boolean; end(whole: boolean): void }[] = [];

export const player: Player = {
  play(path) {
    const ended = new Promise<boolean>((end) => played.push({ path, end }));
    const sound = played[played.length - 1];
    return {
      ended,
      stop: () => sound.end(false),
      pause() {
        sound.paused = true;
      },
    };
  },
};
