import { ApiFailure } from './ApiFailure';

/** Throws when a response has no list, so that the member is told and can try again. */
export function rowsIn<Row>(list: Row[] | undefined): Row[] {
  if (!Array.isArray(list)) throw new ApiFailure({ error: 'No list' });
  return list;
}
