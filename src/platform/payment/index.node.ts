import type { Payment } from './types';

/** Tests decide on the order themselves. */
export const payment: Payment = { available: false, pay: async () => undefined };
