import { requireOptionalNativeModule } from 'expo';
import { findNodeHandle } from 'react-native';
import type { ViewShot } from './types';

interface Native {
  captureRef(view: number | null, options: { format: 'jpg'; quality: number }): Promise<string>;
}

const native = requireOptionalNativeModule<Native>('ViewShotModule');

export const viewShot: ViewShot = {
  async capture(view) {
    if (!native) throw new Error('This build takes no pictures of its views');
    return native.captureRef(findNodeHandle(view), { format: 'jpg', quality: 0.8 });
  },
};
