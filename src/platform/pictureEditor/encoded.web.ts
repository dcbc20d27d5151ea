import { blobOf } from '../files/index.web';

/**
 * The picture on a canvas as a file. Browsers also have `toBlob` and `convertToBlob`, but these wait until the
 * page is idle: while something moved on it, a photo took seconds.
 */
export const encoded = (canvas: HTMLCanvasElement, type: string, quality: number): Promise<Blob> =>
  blobOf(canvas.toDataURL(type, quality));
