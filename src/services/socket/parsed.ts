import { readable } from '../../api/readable';

/** The service sends some payloads as JSON text. All others were read where they arrived. */
export const parsed = (payload: unknown): unknown =>
  typeof payload === 'string' ? readable(JSON.parse(payload)) : payload;
