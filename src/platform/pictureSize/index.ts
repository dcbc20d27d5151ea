import { Image } from 'react-native';
import type { PictureSize } from './types';

export const pictureSize: PictureSize = (address) =>
  new Promise((resolve, reject) => {
    Image.getSize(
      address,
      (width, height) => resolve({ width, height }),
      () => reject(new Error(`No picture: ${address}`)),
    );
  });
