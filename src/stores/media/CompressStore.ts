/** Not built yet. */
export class CompressStore {}
