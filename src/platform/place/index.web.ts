import type { ReadPosition } from './types';

const limit = 10_000;

export const readPosition: ReadPosition = () =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      (failure) => reject(new Error(failure.message)),
      { timeout: limit },
    );
  });
