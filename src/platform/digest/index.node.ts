import { createHash, randomUUID } from 'node:crypto';
import { life } from '../life/index.node';
import type { RandomId, Sha256 } from './types';

export const randomId: RandomId = () => randomUUID();

export const sha256: Sha256 = (content) =>
  life.guard(Promise.resolve(createHash('sha256').update(content).digest('hex')));
