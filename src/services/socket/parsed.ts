import { readable } from '../../api/readable';

/** Parses payloads that are JSON text. `onSocketEvent` has converted all others already. */
export const parsed = (payload: unknown): unknown =>
  typeof payload === 'string' ? readable(JSON.parse(payload)) : payload;
