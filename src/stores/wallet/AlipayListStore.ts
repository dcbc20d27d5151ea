/** Not built yet. */
export class AlipayListStore {}
