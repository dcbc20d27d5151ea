/** Down to the cent: nobody is promised more than is paid. */
export const toCents = (yuan: number): number => Math.floor(Number((100 * yuan).toFixed(6))) / 100;

const grouped = (amount: number, decimals: number): string => {
  const [whole, rest] = Math.abs(amount)
    .toFixed(decimals >= 1 && decimals <= 20 ? decimals : 2)
    .split('.');
  return `${amount < 0 ? '-' : ''}${whole.replace(/\B(?=(\d{3})+$)/g, ',')}.${rest}`;
};

/** "2,400.00", never rounded up. */
export const formatMoneyForWithdraw = (yuan: number, decimals = 2): string =>
  grouped(toCents(yuan), decimals);
