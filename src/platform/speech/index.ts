import { requireOptionalNativeModule } from 'expo';
import type { Speech } from './types';

interface Native {
  startRecording(language: string): void;
  stopRecording(): void;
  addListener(event: string, listener: (heard: { result: string }) => void): { remove(): void };
}

const native = requireOptionalNativeModule<Native>('SpeechRecognitionModule');
/** The last words are understood a moment after they were said. */
const lastWords = 5000;

export const speech: Speech = {
  available: native !== null,
  listen(onText) {
    const heard = native?.addListener('SpeechRecognitionFinish', ({ result }) => onText(result));
    native?.startRecording('zh-CN');
    return () => {
      native?.stopRecording();
      setTimeout(() => heard?.remove(), lastWords);
    };
  },
};
