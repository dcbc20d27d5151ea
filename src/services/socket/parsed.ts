import { withValidFields } from '../../api/withValidFields';

/** Parses payloads that are JSON text. `onSocketEvent` has converted all others already. */
export const parsed = (payload: unknown): unknown =>
  typeof payload === 'string' ? withValidFields(JSON.parse(payload)) : payload;
