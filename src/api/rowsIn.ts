import { ApiFailure } from './ApiFailure';

/** Without its rows, an answer is none: whoever waits for them is told, and may try again. */
export function rowsIn<Row>(list: Row[] | undefined): Row[] {
  if (!Array.isArray(list)) throw new ApiFailure({ error: 'No list' });
  return list;
}
