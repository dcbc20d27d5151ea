/** Not built yet. */
export class AppStore {}
