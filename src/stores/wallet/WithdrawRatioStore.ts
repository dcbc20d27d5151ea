/** Not built yet. */
export class WithdrawRatioStore {}
