import { fileCache } from '../../../services/file/fileCache';

interface Source {
  /** A file of this phone. */
  path?: string | null;
  url?: string;
}

/** For small pictures: the phone's own file is there at once, even before others can have it. */
export const shownAt = ({ path, url }: Source): string | undefined => (path ? fileCache.wrapPath(path) : url);

/** For looking at closely: what the others see, or, while that is on its way, the phone's own file. */
export const sentAs = ({ path, url }: Source): string => url || (path ? fileCache.wrapPath(path) : '');

export type { Source };
