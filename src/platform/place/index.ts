import { Accuracy, getCurrentPositionAsync } from 'expo-location';
import { withTimeout } from '../../core/withTimeout';
import type { ReadPosition } from './types';

/** Milliseconds until the search for the position ends: inside a building, a phone may search for ever. */
const limit = 10_000;

export const readPosition: ReadPosition = async () => {
  // Without `mayShowUserSettingsDialog: false`, Android would ask at each start to turn on location for the
  // whole phone.
  const options = { accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: false };
  const found = await withTimeout(limit, getCurrentPositionAsync(options));
  if (!found) throw new Error('No position in time');
  const { latitude, longitude } = found.coords;
  return { latitude, longitude };
};
