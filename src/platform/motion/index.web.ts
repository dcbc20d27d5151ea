import type { Motion } from './types';

const prefersLess = matchMedia('(prefers-reduced-motion: reduce)');

export const motion: Motion = { nativeDriver: false, reduced: () => prefersLess.matches };
