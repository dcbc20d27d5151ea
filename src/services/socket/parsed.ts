import { withValidFields } from '../../api/withValidFields';
import type { Payload } from '../../models/payload';

/** Reads what may be JSON text. In all else, `onSocketEvent` has removed invalid fields already. */
export const parsed = (sent: unknown): Payload =>
  typeof sent === 'string' ? withValidFields(JSON.parse(sent)) : (sent as Payload);
