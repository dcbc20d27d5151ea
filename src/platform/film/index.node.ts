import { life } from '../life/index.node';
import type { FilmOf } from './types';

/** Nothing in Node.js reads videos: a test's video brings its picture along, under the same name and ".png". */
export const filmOf: FilmOf = (video) => life.guard(Promise.resolve([video, `${video}.png`, 10_000]));
