import { readable } from '../../api/readable';

/**
 * The service sends some payloads as JSON text, which is parsed here. `onSocketEvent` has converted all
 * others.
 */
export const parsed = (payload: unknown): unknown =>
  typeof payload === 'string' ? readable(JSON.parse(payload)) : payload;
