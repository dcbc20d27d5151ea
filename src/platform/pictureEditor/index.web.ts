import { blobOf, keep } from '../files/index.web';
import { frameOf, type PictureEditor } from './types';

export const pictureEditor: PictureEditor = {
  async fit(path, wanted) {
    const whole = await createImageBitmap(await blobOf(path));
    const { crop, width, height } = frameOf(whole, wanted);
    const canvas = new OffscreenCanvas(width, height);
    const { originX, originY } = crop;
    canvas.getContext('2d')!.drawImage(whole, originX, originY, crop.width, crop.height, 0, 0, width, height);
    whole.close();
    const type = wanted.quality === 100 ? 'image/png' : 'image/jpeg';
    return keep(await canvas.convertToBlob({ type, quality: wanted.quality / 100 }), 'png');
  },
};
