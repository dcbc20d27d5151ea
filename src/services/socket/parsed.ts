import { readable } from '../../api/readable';

/** The service sends some payloads as JSON text. */
export const parsed = (payload: unknown): unknown =>
  readable(typeof payload === 'string' ? JSON.parse(payload) : payload);
