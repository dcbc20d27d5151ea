import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { frameOf, type PictureEditor } from './types';

export const pictureEditor: PictureEditor = {
  async fit(path, wanted) {
    const whole = await ImageManipulator.manipulate(path).renderAsync();
    const { crop, width, height } = frameOf(whole, wanted);
    const fitted = await ImageManipulator.manipulate(whole)
      .crop(crop)
      .resize({ width, height })
      .renderAsync();
    const format = wanted.quality === 100 ? SaveFormat.PNG : SaveFormat.JPEG;
    return (await fitted.saveAsync({ format, compress: wanted.quality / 100 })).uri;
  },
};
