/** The service sends some payloads as JSON text. */
export const parsed = (payload: unknown): unknown =>
  typeof payload === 'string' ? JSON.parse(payload) : payload;
