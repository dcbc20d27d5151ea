import { withValidFields } from '../../api/withValidFields';

/** Parses a payload that is JSON text. In all others, `onSocketEvent` has removed invalid fields already. */
export const parsed = (payload: unknown): unknown =>
  typeof payload === 'string' ? withValidFields(JSON.parse(payload)) : payload;
