import type { Speech } from './types';

interface Recognition {
  lang: string;
  continuous: boolean;
  interimResults: boolean;
  onresult: (event: { results: ArrayLike<{ transcript: string }[]> }) => void;
  start(): void;
  stop(): void;
}

const page = window as unknown as Record<string, (new () => Recognition) | undefined>;
const Recogniser = page.SpeechRecognition ?? page.webkitSpeechRecognition;

export const speech: Speech = {
  available: Recogniser !== undefined,
  listen(onText) {
    if (!Recogniser) return () => {};
    const recognition = new Recogniser();
    Object.assign(recognition, { lang: 'zh-CN', continuous: true, interimResults: true });
    recognition.onresult = ({ results }) => onText(Array.from(results, ([best]) => best.transcript).join(''));
    recognition.start();
    return () => recognition.stop();
  },
};
