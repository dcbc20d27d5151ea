import { kept } from '../../core/kept';
import type { Payment } from '../../models/payment';

const change = (how: (list: Payment[]) => Payment[]): Promise<void> =>
  kept.payments.change(({ list }) => ({ list: how(list) }));

/**
 * Payments of which the last word hasn't been said. They lie beside the database: were it damaged, nobody would know
 * of them any more, and whoever tries again would pay twice.
 */
export const notes = {
  /** Of one member, oldest first. */
  async of(owner: string): Promise<Payment[]> {
    return (await kept.payments.get()).list.filter((one) => one.owner === owner);
  },

  save: (payment: Payment): Promise<void> =>
    change((list) => {
      const isKnown = list.some(({ id }) => id === payment.id);
      return isKnown ? list.map((one) => (one.id === payment.id ? payment : one)) : [...list, { ...payment }];
    }),

  delete: (id: string): Promise<void> => change((list) => list.filter((one) => one.id !== id)),
};
