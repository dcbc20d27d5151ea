import type { Payment } from './types';

/** Tests have no payment module: an order is paid on its web page. */
export const payment: Payment = { available: false, pay: async () => undefined };
