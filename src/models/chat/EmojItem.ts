import type { FileType } from '../../core/enums';

/** A sticker of the member's collection. */
export interface EmojItem {
  file_id: string;
  content_type: FileType.Image | FileType.Gif;
  file_url: string;
}
