import type { Speech } from './types';

interface Recognizer {
  lang: string;
  interimResults: boolean;
  continuous: boolean;
  onresult: (event: { results: ArrayLike<ArrayLike<{ transcript: string }>> }) => void;
  start(): void;
  stop(): void;
}

const { SpeechRecognition, webkitSpeechRecognition } = globalThis as unknown as Record<
  string,
  (new () => Recognizer) | undefined
>;
const Recognition = SpeechRecognition ?? webkitSpeechRecognition;

export const speech: Speech = {
  available: Recognition !== undefined,
  listen(language, onText) {
    if (!Recognition) return () => {};
    const recognizer = new Recognition();
    recognizer.lang = language;
    recognizer.interimResults = true;
    recognizer.continuous = true;
    recognizer.onresult = ({ results }) =>
      onText(
        Array.from(results)
          .map((guesses) => guesses[0].transcript)
          .join(''),
      );
    recognizer.start();
    return () => recognizer.stop();
  },
};
