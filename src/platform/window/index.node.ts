import type { WindowSize } from './types';

export const windowSize = (): WindowSize => ({ width: 375, height: 812 });
export const onNewSize = (): void => {};
