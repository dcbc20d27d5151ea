import { tones } from './notes';
import type { CallTone } from './types';

/**
 * Plays a tone again and again, until the returned function is called. Browsers stay silent until the member
 * has touched the page.
 */
export function ring(tone: CallTone): () => void {
  const { every, volume, notes } = tones[tone];
  const context = new AudioContext();
  const play = () => {
    for (const [at, seconds, hertz] of notes) {
      const begin = context.currentTime + at;
      const note = new OscillatorNode(context, { frequency: hertz });
      const loudness = new GainNode(context, { gain: 0 });
      loudness.gain.linearRampToValueAtTime(0, begin);
      loudness.gain.linearRampToValueAtTime(volume, begin + 0.02);
      loudness.gain.linearRampToValueAtTime(0, begin + seconds);
      note.connect(loudness).connect(context.destination);
      note.start(begin);
      note.stop(begin + seconds);
    }
  };
  play();
  const timer = setInterval(play, every * 1000);
  return () => {
    clearInterval(timer);
    if (context.state !== 'closed') context.close();
  };
}
