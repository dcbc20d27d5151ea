import { life } from '../life/index.node';
import type { MediaPicker, Picked } from './types';

/** What the member of a test picks, one after the other; then nothing. */
export const picks: Picked[] = [];

const next = () => life.guard(Promise.resolve(picks.shift() ?? { pictures: [] }));

export const mediaPicker: MediaPicker = {
  album: next,
  photo: async () => (await next()).pictures[0],
};
