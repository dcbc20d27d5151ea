/** A test types nothing. */
export const keyboard = { watch(): void {} };
