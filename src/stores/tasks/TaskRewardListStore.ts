/** Not built yet. */
export class TaskRewardListStore {}
