import { blobOf, keep } from '../files/index.web';
import { encoded } from './encoded.web';
import { frameOf, type PictureEditor } from './types';

export const pictureEditor: PictureEditor = {
  async fit(path, wanted) {
    const whole = await createImageBitmap(await blobOf(path));
    const { crop, width, height } = frameOf(whole, wanted);
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const pen = canvas.getContext('2d')!;
    const type = wanted.quality === 100 ? 'image/png' : 'image/jpeg';
    if (type === 'image/jpeg') {
      pen.fillStyle = 'white'; // without it, a JPEG shows black where the picture is transparent
      pen.fillRect(0, 0, width, height);
    }
    const { originX, originY } = crop;
    pen.drawImage(whole, originX, originY, crop.width, crop.height, 0, 0, width, height);
    whole.close();
    return keep(await encoded(canvas, type, wanted.quality / 100), 'png');
  },
};
