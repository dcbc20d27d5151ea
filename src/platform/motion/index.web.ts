import type { Motion } from './types';

const wish = matchMedia('(prefers-reduced-motion: reduce)');

export const motion: Motion = { nativeDriver: false, reduced: () => wish.matches };
