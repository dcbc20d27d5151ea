import { Accuracy, getCurrentPositionAsync } from 'expo-location';
import { within } from '../../utils/within';
import type { ReadPosition } from './types';

const limit = 10_000;

export const readPosition: ReadPosition = async () => {
  const place = await within(limit, getCurrentPositionAsync({ accuracy: Accuracy.Balanced }));
  if (!place) throw new Error('The phone does not know where it is');
  return { latitude: place.coords.latitude, longitude: place.coords.longitude };
};
