import { fileCache } from '../../../services/file/fileCache';

interface Source {
  /** A file of this phone. */
  path?: string | null;
  url?: string;
}

/** The source for thumbnails: the local file, which is there before the upload has ended. */
export const thumbnailSource = ({ path, url }: Source): string | undefined =>
  path ? fileCache.wrapPath(path) : url;

/** The source for the full-screen view: the uploaded file, or the local one while it is being uploaded. */
export const fullSizeSource = ({ path, url }: Source): string =>
  url || (path ? fileCache.wrapPath(path) : '');

export type { Source };
