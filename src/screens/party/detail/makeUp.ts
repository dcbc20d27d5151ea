import { worthOf } from '../../../services/wallet/amounts';

const least = 100;

/** The limits of a make-up packet, in yuan: at most the reward that the guests would have shared. */
export const makeUpRange = (reward: number) => ({ least, most: Math.floor(worthOf(reward)) });

/** The suggested amount: half of the reward, or the minimum. */
export const makeUpDefault = (reward: number): number => Math.max(least, Math.floor(worthOf(reward) / 2));
