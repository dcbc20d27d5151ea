/** Not built yet. */
export class SelfStore {}
