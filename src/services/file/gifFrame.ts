import { FileCacheType, FileType } from '../../core/enums';
import { quietQueue } from '../../core/serialQueue';
import { files } from '../../platform/files';
import { pictureEditor } from '../../platform/pictureEditor';
import { fileCache } from './fileCache';

const keyOf = (url: string) => `${url}_gifframe`;

async function make(url: string): Promise<string | null> {
  const known = await fileCache.asyncGet(keyOf(url));
  if (known && (await files.exists(known))) return known;
  const moving = await fileCache.cache(url, FileCacheType.Cache, FileType.Gif);
  const still = await pictureEditor.fit(moving!, { size: Number.POSITIVE_INFINITY, quality: 100 });
  return fileCache.bind(keyOf(url), still, FileCacheType.GifFrame, FileType.Image);
}

const inTurn = quietQueue();

/** Still pictures of the first frames of GIFs. Each is made once on a phone. */
export const gifFrame = {
  /** The first frame of a GIF, if it is known without waiting. */
  get: (url: string): string | null => fileCache.get(keyOf(url)),

  /** Makes the frame; `undefined` if the GIF can't be loaded. One at a time: large GIFs fill the memory. */
  make: (url: string): Promise<string | null | undefined> => inTurn(() => make(url)),
};
