import { files } from '../files';
import { beginningOf } from './beginningOf';
import type { Cut } from './types';

export const cut: Cut = async (film, ms, place) => {
  const read = (at: number, length: number) => files.part(film, at, length);
  await files.compose(place, await beginningOf(read, await files.size(film), ms), film);
};
