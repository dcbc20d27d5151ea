import { W } from '../../components/theme';
import type { LifestyleImage } from '../../models/lifestyle';

const widest = 200 * W;

/** A merchant's own pictures have all shapes; in a line they share one height. */
export const logoSize = ({ file_width, file_height }: LifestyleImage, height: number) => ({
  height,
  width: Math.min(widest, Math.floor((file_width * height) / file_height) || height),
});
