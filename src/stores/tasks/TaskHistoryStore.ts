/** Not built yet. */
export class TaskHistoryStore {}
