import { blobOf, write } from '../files/index.web';
import { loadConverter } from './loadConverter.web';
import type { Cut } from './types';

export const cut: Cut = async (film, ms, place) => {
  const { beginningOf } = await loadConverter();
  await write(place, await beginningOf(await blobOf(film), ms));
};
