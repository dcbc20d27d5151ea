/** Not built yet. */
export class TaskhallStore {}
