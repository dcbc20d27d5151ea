/** Not built yet. */
export class TaskPersonalStore {}
