import { FileType } from '../core/enums';

interface FileKind {
  /** The name that an uploaded file of this kind gets. */
  name: string;
  mime: string;
  ext: string;
}

const png = { name: 'img.png', mime: 'image/png', ext: '.png' };

const kinds: Partial<Record<FileType, FileKind>> = {
  [FileType.Image]: png,
  [FileType.Poster]: png,
  [FileType.Video]: { name: 'video.mp4', mime: 'video/mp4', ext: '.mp4' },
  [FileType.Audio]: { name: 'audio.aac', mime: 'audio/aac', ext: '.aac' },
  // The service keeps a GIF under the type of a PNG.
  [FileType.Gif]: { name: 'img.gif', mime: 'image/png', ext: '.gif' },
  [FileType.Db]: { name: 'db.db', mime: 'application/vnd.sqlite3', ext: '.db' },
};

export function fileKind(type: FileType): FileKind {
  const kind = kinds[type];
  if (!kind) throw new Error('not support fileType');
  return kind;
}
