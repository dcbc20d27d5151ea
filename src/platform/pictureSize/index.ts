import { Image } from 'react-native';
import type { PictureSize } from './types';

export const pictureSize: PictureSize = (address) =>
  new Promise((resolve, reject) => {
    const uri = address.startsWith('/') && !address.startsWith('/files/') ? `file://${address}` : address;
    Image.getSize(
      uri,
      (width, height) => resolve({ width, height }),
      () => reject(new Error(`No picture: ${address}`)),
    );
  });
