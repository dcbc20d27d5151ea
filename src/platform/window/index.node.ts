import type { WindowSize } from './types';

export { measure, touchPlace } from './places';

export const windowSize = (): WindowSize => ({ width: 375, height: 812 });
export const scrollBarWidth = (): number => 0;
export const nextWidth = (): number => 375;
export const onNewSize = (): void => {};
