import { player } from '../../platform/player';
import type { Playing } from '../../platform/player/types';

/** Short sounds, one at a time: the next one takes the place of the one before. */
class SoundSerive {
  private audio: Playing | undefined;

  /** `loops`: how often the sound is repeated; -1 for ever. `onEnd` gets whether it was played to its end. */
  async play(file: string, folder: string, loops = 0, onEnd?: (whole: boolean) => void): Promise<void> {
    this.release();
    for (let left = loops; ; left--) {
      const audio = player.play(`${folder}/${file}`);
      this.audio = audio;
      const whole = await audio.ended;
      if (this.audio !== audio) return; // silenced, or another sound has taken its place
      if (whole && left !== 0) continue;
      this.audio = undefined;
      return onEnd?.(whole);
    }
  }

  /** `release` also ends the sound, without calling `onEnd`. */
  pause(release = false): void {
    this.audio?.pause();
    if (release) this.release();
  }

  release(): void {
    const { audio } = this;
    this.audio = undefined;
    audio?.stop();
  }
}

export const soundSerive = new SoundSerive();
