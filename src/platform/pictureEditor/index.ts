import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { frameOf, type PictureEditor } from './types';

export const pictureEditor: PictureEditor = {
  async fit(path, wanted) {
    const editor = ImageManipulator.manipulate(path);
    const whole = await editor.renderAsync();
    const { crop, width, height } = frameOf(whole, wanted);
    const fitted = await editor.crop(crop).resize({ width, height }).renderAsync();
    const format = wanted.quality === 100 ? SaveFormat.PNG : SaveFormat.JPEG;
    const { uri } = await fitted.saveAsync({ format, compress: wanted.quality / 100 });
    // Frees the memory at once: a photo can take 200 MB.
    for (const used of [editor, whole, fitted]) used.release();
    return uri;
  },
};
