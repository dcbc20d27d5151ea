import { life } from '../life/index.node';
import type { FilmOf } from './types';

/**
 * Node.js can't read videos: the first picture of a test's video is a file beside it, with ".png" added to
 * its name.
 */
export const filmOf: FilmOf = (video) => life.guard(Promise.resolve([video, `${video}.png`, 10_000]));
