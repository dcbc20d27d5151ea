import type { en } from './en';

export type TextKey = keyof typeof en;

export type Dictionary = Record<TextKey, string>;
