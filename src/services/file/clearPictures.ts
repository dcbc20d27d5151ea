import { fileCache } from './fileCache';

/** Takes old pictures away, to make room. */
export async function clearPictures(): Promise<void> {
  const { cleared } = await fileCache.clearAllCache();
  await cleared;
}
