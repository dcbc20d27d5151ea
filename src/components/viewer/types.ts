import type { ReactNode } from 'react';
import type { FileCacheType, FileType } from '../../core/enums';
import type { Size } from './zoom';

export interface MediaItem {
  /** `FileType.Video`, or a picture. */
  type?: number;
  /** An address, or a file of this phone. */
  file_url: string;
  /** GIFs are loaded as they are, other pictures in a smaller version. */
  fileType?: FileType;
  /** The first picture of a film. */
  thumb_file_url?: string;
}

export interface PageProps {
  item: MediaItem;
  thumb?: string;
  cacheType?: FileCacheType;
  /** Whether this item is the one in front. */
  active: boolean;
  controls: boolean;
  corner?: ReactNode;
  bars: boolean;
  /** Called with the size of a picture, in pixels, once it has loaded. */
  onPicture: (size: Size) => void;
}
