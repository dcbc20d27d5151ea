/** "4253.25" is "4,253.25". A text that isn't a number stays as it is. */
export const thousands = (amount: number | string): string =>
  String(amount).replace(/^-?\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));
