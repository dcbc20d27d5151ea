import { kept } from '../../core/kept';
import type { Payment } from '../../models/payment';

let last: Promise<unknown> = Promise.resolve();

/** One change at a time: each writes the whole list. */
function change(how: (list: Payment[]) => Payment[]): Promise<void> {
  const mine = last.then(async () => kept.payments.set({ list: how((await kept.payments.get()).list) }));
  last = mine.catch(() => {});
  return mine;
}

/**
 * Payments of which the last word hasn't been said. They lie beside the database: were it damaged, nobody would know
 * of them any more, and whoever tries again would pay twice.
 */
export const notes = {
  /** Of one member, oldest first. */
  async of(owner: string): Promise<Payment[]> {
    await last;
    return (await kept.payments.get()).list.filter((one) => one.owner === owner);
  },

  save: (payment: Payment): Promise<void> =>
    change((list) => {
      const isKnown = list.some(({ id }) => id === payment.id);
      return isKnown ? list.map((one) => (one.id === payment.id ? payment : one)) : [...list, { ...payment }];
    }),

  delete: (id: string): Promise<void> => change((list) => list.filter((one) => one.id !== id)),
};
