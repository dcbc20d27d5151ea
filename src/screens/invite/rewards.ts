import type { InviteRewardTask, RedeemReply } from '../../api/invitePrizeApi';

/**
 * Returns the task to show after the member has taken the reward for `task`: the next one, or `task` itself
 * if it starts again. `undefined` if there is none.
 */
export function afterRedeeming(
  task: InviteRewardTask,
  next: RedeemReply['nexttask'],
): InviteRewardTask | undefined {
  if (Array.isArray(next)) return task.type === 2 ? { ...task, status: -1 } : undefined;
  return next && { ...task, ...(next as InviteRewardTask), type: task.type, num: task.num - 1 };
}

/** Returns which button a task has, by its state. */
export function offerOf({ status, type: kind, num }: InviteRewardTask): 'redeem' | 'wait' | undefined {
  if (status === -1) return 'wait';
  if (status !== 1) return undefined;
  if (kind === 0 || kind === 1) return 'redeem';
  if (!num) return 'wait';
  return kind === 2 ? 'redeem' : undefined;
}
