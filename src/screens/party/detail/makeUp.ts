import { diamondsToYuan } from '../../../services/wallet/amounts';

const least = 100;

/** What a make-up packet may hold, in yuan: no more than the reward that the guests would have shared. */
export const makeUpRange = (reward: number) => ({ least, most: Math.floor(diamondsToYuan(reward)) });

/** Half of the reward, or the least that can be given. */
export const makeUpDefault = (reward: number): number =>
  Math.max(least, Math.floor(diamondsToYuan(reward) / 2));
