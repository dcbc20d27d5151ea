import { persisted } from '../../core/persisted';
import type { Payment } from '../../models/payment';

const change = (how: (list: Payment[]) => Payment[]): Promise<void> =>
  persisted.payments.change(({ list }) => ({ list: how(list) }));

/**
 * Payments whose result the member doesn't know yet. They are stored outside the database: if that were
 * damaged, they would be forgotten, and members who try again would pay twice.
 */
export const pendingPayments = {
  /** The payments of one member, oldest first. */
  async of(owner: string): Promise<Payment[]> {
    return (await persisted.payments.get()).list.filter((one) => one.owner === owner);
  },

  save: (payment: Payment): Promise<void> =>
    change((list) => {
      const isKnown = list.some(({ id }) => id === payment.id);
      return isKnown ? list.map((one) => (one.id === payment.id ? payment : one)) : [...list, { ...payment }];
    }),

  delete: (id: string): Promise<void> => change((list) => list.filter((one) => one.id !== id)),
};
