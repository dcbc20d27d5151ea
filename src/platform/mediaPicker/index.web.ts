import { files, keep } from '../files/index.web';
import { filmOf } from '../film/index.web';
import type { Film } from '../film/types';
import { pictureEditor } from '../pictureEditor/index.web';
import type { Wanted } from '../pictureEditor/types';
import { metadataPatches } from './metadata';
import { readableFiles } from './readableFiles';
import type { MediaPicker } from './types';

/** Milliseconds: chosen files may arrive a moment after the dialog has closed. */
const fileDelay = 1000;

/**
 * Opens the browser's dialog for files. Not every browser reports that the member has closed it, or that it
 * couldn't be opened: the next touch of the page then ends the choice.
 */
function choose(options: { accept: string; multiple?: boolean; capture?: string }): Promise<File[]> {
  const dialog = Object.assign(document.createElement('input'), { type: 'file', hidden: true, ...options });
  document.body.append(dialog); // if the field isn't in the page, Safari drops it and its files
  return new Promise<File[]>((resolve) => {
    dialog.addEventListener('change', () => resolve([...(dialog.files ?? [])]));
    dialog.addEventListener('cancel', () => resolve([]));
    addEventListener('pointerdown', () => setTimeout(() => resolve([]), fileDelay), { once: true });
    dialog.click();
  }).finally(() => dialog.remove());
}

async function fitted(file: File, wanted: Wanted): Promise<string> {
  const whole = URL.createObjectURL(file);
  return pictureEditor.fit(whole, wanted).finally(() => URL.revokeObjectURL(whole));
}

async function withoutMetadata(film: File): Promise<Blob> {
  const read = async (at: number, length: number) =>
    new Uint8Array(await film.slice(at, at + length).arrayBuffer());
  const parts: BlobPart[] = [];
  let end = 0;
  for (const [at, bytes] of await metadataPatches(read, film.size)) {
    parts.push(film.slice(end, at), bytes);
    end = at + bytes.length;
  }
  return new Blob([...parts, film.slice(end)], { type: film.type });
}

async function readFilm(file: File): Promise<Film> {
  const path = await keep(await withoutMetadata(file), 'mp4');
  return filmOf(path).catch(async (failure) => {
    await files.remove(path);
    throw failure;
  });
}

export const mediaPicker: MediaPicker = {
  async album({ count, gifs, video, ...wanted }) {
    const accept = [count && 'image/*', video && 'video/*'].filter(Boolean).join();
    const chosen = await choose({ accept, multiple: count > 1 });
    if (!chosen.length) return undefined;
    // Browsers name no type for files that they don't know, such as HEIC on Windows. Such a file counts as a
    // picture: it is sent if it can be opened, and otherwise the member is told.
    const isFilm = ({ type }: File) => !count || type.startsWith('video/');
    const film = chosen.find(isFilm);
    const pictures = chosen.filter((file) => !isFilm(file)).slice(0, count);
    return () =>
      readableFiles(
        pictures.map(
          (file) => () => (gifs && file.type === 'image/gif' ? keep(file, 'gif') : fitted(file, wanted)),
        ),
        film && (() => readFilm(film)),
      );
  },

  async photo({ front, ...wanted }) {
    const [file] = await choose({ accept: 'image/*', capture: front ? 'user' : 'environment' });
    return file && (async () => (await readableFiles([() => fitted(file, wanted)])).pictures[0]);
  },
};
