import { requireOptionalNativeModule } from 'expo';
import type { Speech } from './types';

interface Native {
  startRecording(language: string): Promise<void>;
  stopRecording(): Promise<void>;
  addListener(
    event: 'SpeechRecognitionFinish',
    told: (answer: { result: string }) => void,
  ): { remove(): void };
}

const native = requireOptionalNativeModule<Native>('SpeechRecognitionModule');

export const speech: Speech = {
  available: native !== null,
  listen(language, onText) {
    const subscription = native?.addListener('SpeechRecognitionFinish', ({ result }) => onText(result));
    native?.startRecording(language).catch(() => {});
    return () => {
      // The text of the last words arrives after the recording has ended.
      native?.stopRecording().finally(() => setTimeout(() => subscription?.remove(), 2000));
    };
  },
};
