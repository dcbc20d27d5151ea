import { Accuracy, getCurrentPositionAsync } from 'expo-location';
import { withTimeout } from '../../utils/withTimeout';
import type { ReadPosition } from './types';

/** Between walls a phone may search for ever, and somebody waits for the answer. */
const limit = 10_000;

export const readPosition: ReadPosition = async () => {
  // Android would ask at each start to switch positions on for the whole phone.
  const wish = { accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: false };
  const found = await withTimeout(limit, getCurrentPositionAsync(wish));
  if (!found) throw new Error('No position in time');
  const { latitude, longitude } = found.coords;
  return { latitude, longitude };
};
