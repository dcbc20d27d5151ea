import { life } from '../life/index.node';
import type { ReadPosition } from './types';

export const readPosition: ReadPosition = () =>
  life.guard(Promise.resolve({ latitude: 31.23, longitude: 121.47 }));
