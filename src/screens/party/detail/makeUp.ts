import { diamondsToYuan } from '../../../services/wallet/amounts';

const least = 100;

/**
 * The limits, in yuan, of the packet that makes up for a cancelled party: at most the reward that the guests
 * would have shared.
 */
export const makeUpRange = (reward: number) => ({ least, most: Math.floor(diamondsToYuan(reward)) });

/**
 * The suggested amount of the packet that makes up for a cancelled party: half of the party's reward, or the
 * least that can be given.
 */
export const makeUpDefault = (reward: number): number =>
  Math.max(least, Math.floor(diamondsToYuan(reward) / 2));
