import type { Payment } from './types';

/** A browser pays on the order's web page. */
export const payment: Payment = { available: false, pay: async () => undefined };
