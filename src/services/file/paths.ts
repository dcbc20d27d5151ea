import { fileKind } from '../../api/fileKind';
import { FileCacheType, FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { randomId } from '../../platform/digest';
import { files } from '../../platform/files';

const media: Partial<Record<FileType, string>> = {
  [FileType.Image]: 'image',
  [FileType.Poster]: 'image',
  [FileType.Gif]: 'image',
  [FileType.Audio]: 'audio',
  [FileType.OldAudio]: 'audio',
  [FileType.Video]: 'video',
};

function ofMember(type: FileType): string {
  if (!media[type]) throw new Error('not support fileType');
  return `/${createStores().selfStore.userInfo!.id}/${media[type]}`;
}

const folders: Record<FileCacheType, (type: FileType) => string> = {
  [FileCacheType.Common]: () => '/common',
  [FileCacheType.Cache]: () => '/cache',
  [FileCacheType.GifFrame]: () => '/cache',
  [FileCacheType.User]: ofMember,
};

/** A random name for a new file. Only old voice messages are MP3: the app now records another format. */
const newName = (type: FileType) => randomId() + (type === FileType.OldAudio ? '.mp3' : fileKind(type).ext);

/** A new path for a file, as records store it: relative to the documents folder, which an update can move. */
export function newPath(cacheType: FileCacheType, fileType: FileType): string {
  if (!folders[cacheType]) throw new Error('not support fileCacheType');
  return `${folders[cacheType](fileType)}/${newName(fileType)}`;
}

/** A new path for a temporary file, which isn't created yet. */
export const temporaryPath = (type: FileType): string => `${files.cache}/${newName(type)}`;

/** Updates move the folders of an iPhone app: `now` replaces the old folder in a stored address. */
const moved: [before: RegExp, now: string][] = [
  [/^.*?\/Documents(?=\/)/, files.documents],
  [/^.*?\/Library\/Caches(?=\/)/, files.cache],
];

const isAddress = (path: string) =>
  /^[a-z]+:/i.test(path) ||
  [files.documents, files.cache, '/storage/emulated'].some((folder) => path.startsWith(`${folder}/`));

/** The present address of a stored file, for pictures, players and uploads. `path` may be an address, too. */
export function wrapPath(path: string): string {
  const old = moved.find(([before]) => before.test(path));
  if (old) return path.replace(old[0], () => old[1]);
  return isAddress(path) ? path : files.documents + path;
}

/** Earlier versions sent videos right from the phone's album: those files belong to the member. */
export const isOwnedByApp = (path: string): boolean =>
  [files.documents, files.cache].some((folder) => path.startsWith(`${folder}/`));
