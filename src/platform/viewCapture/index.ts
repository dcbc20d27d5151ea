import { findNodeHandle, type TurboModule, TurboModuleRegistry } from 'react-native';
import type { ViewCapture } from './types';

interface Native extends TurboModule {
  captureRef(view: number | null, options: object): Promise<string>;
}

const native = TurboModuleRegistry.get<Native>('RNViewShot');

export const viewCapture: ViewCapture = {
  async capture(view, quality) {
    if (!native) throw new Error('this build can’t capture views');
    return native.captureRef(findNodeHandle(view), { format: 'jpg', quality, result: 'tmpfile' });
  },
};
