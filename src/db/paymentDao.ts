import type { Payment } from '../models/payment';
import { Dao } from './Dao';

/** Payments of which the last word hasn't been said. */
class PaymentDao extends Dao<Payment> {
  constructor() {
    super({
      tableName: 'Payment',
      columns: {
        id: { type: 'varchar(100)', primaryKey: true },
        owner: { type: 'varchar(20)', indexed: true },
        kind: { type: 'varchar(30)' },
        subject: { type: 'text' },
        amount: { type: 'bigint' },
        time: { type: 'bigint' },
        state: { type: 'tinyint' },
        wish: { type: 'text' },
        countBefore: { type: 'bigint', optional: true },
      },
    });
  }

  /** Of one member, oldest first. */
  queryByOwner(owner: string): Promise<Payment[]> {
    return this.transaction((sql) => this.rows(sql, { owner }));
  }

  save(payment: Payment): Promise<void> {
    return this.transaction((sql) => this.mergeRow(sql, payment, ['id'], () => payment));
  }

  delete(id: string): Promise<void> {
    return this.transaction((sql) => this.remove(sql, { id }));
  }
}

export const paymentDao = new PaymentDao();
