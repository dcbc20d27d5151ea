import type { PhotoLibrary } from './types';

/** A browser has no album: the file goes to the member's downloads. */
export const photoLibrary: PhotoLibrary = {
  async save(path, ending) {
    const link = Object.assign(document.createElement('a'), { href: path, download: `Corvida.${ending}` });
    link.click();
  },
};
