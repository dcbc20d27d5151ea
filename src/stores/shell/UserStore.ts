/** Not built yet. */
export class UserStore {}
