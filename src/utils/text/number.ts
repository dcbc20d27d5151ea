export const isNumber = (value: unknown): value is number =>
  typeof value === 'number' && !Number.isNaN(value);

/**
 * Formats a number: "1,234,567.90". Decimals are rounded up, so that a price is never shown too low; without
 * decimals the nearest whole number is taken.
 */
export function formatNumber(value: number | string, decimals = 2, point = '.', separator = ','): string {
  const number = Number.isFinite(Number(value)) ? Number(value) : 0;
  const places = Number.isFinite(decimals) ? Math.abs(decimals) : 2;
  // Without `toPrecision`, 1.1 × 100 would be 110.00000000000001 and be rounded up to 111.
  const scaled = Number((number * 10 ** places).toPrecision(15));
  const rounded = places ? Math.ceil(scaled) / 10 ** places : Math.round(number);
  const [whole, fraction] = rounded.toFixed(places).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, separator);
  return fraction ? grouped + point + fraction : grouped;
}
