import { life } from '../life/index.node';
import type { MediaPicker, Picked } from './types';

/** What the member of a test picks, one after the other; then nothing. */
export const picks: Picked[] = [];

const next = () => life.guard(Promise.resolve(picks.shift()));

export const mediaPicker: MediaPicker = {
  async album() {
    const picked = await next();
    return picked && (async () => picked);
  },
  async photo() {
    const picked = await next();
    return picked && (async () => picked.pictures[0]);
  },
};
