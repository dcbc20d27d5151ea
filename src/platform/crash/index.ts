import { NativeModules } from 'react-native';
import type { Crash } from './types';

declare const ErrorUtils: { setGlobalHandler(handler: (failure: unknown) => void): void };

export const crash: Crash = {
  onUncaught: (handler) => ErrorUtils.setGlobalHandler(handler),
  runningBundle() {
    const url: string | undefined = NativeModules.SourceCode?.getConstants?.().scriptURL;
    return url?.startsWith('file://') ? url : undefined;
  },
};
