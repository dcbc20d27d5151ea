/** Not built yet. */
export class AuthStore {}
