import { W } from '../../components/theme';
import type { LifestyleImage } from '../../models/lifestyle';

const widest = 200 * W;

/** Returns the size of a merchant's logo. Logos have all shapes, but the same height in a row. */
export const logoSize = ({ file_width, file_height }: LifestyleImage, height: number) => ({
  height,
  width: Math.min(widest, Math.floor((file_width * height) / file_height) || height),
});
