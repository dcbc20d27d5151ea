/** Not built yet. */
export class PurchaseHistoryStore {}
