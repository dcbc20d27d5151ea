import { Accuracy, getCurrentPositionAsync } from 'expo-location';
import type { ReadPosition } from './types';

export const readPosition: ReadPosition = async () => {
  const { coords } = await getCurrentPositionAsync({ accuracy: Accuracy.Balanced });
  return { latitude: coords.latitude, longitude: coords.longitude };
};
