import { FileType } from '../../src/core/enums';
import { notUnderCheck, stepDone } from '../applications';
import type { Backend, Handler } from '../backend';
import { missing, Refusal } from '../refusal';
import { newToken } from '../secrets';
import type { StoredFile } from '../state';
import { attach } from './posts';

const endings: Partial<Record<FileType, string>> = {
  [FileType.Image]: 'png',
  [FileType.Poster]: 'png',
  [FileType.Gif]: 'gif',
  [FileType.Video]: 'mp4',
  [FileType.Audio]: 'aac',
  [FileType.Db]: 'db',
};

export const addressOf = (backend: Backend, { name, drawn }: StoredFile) =>
  backend.address(drawn ?? `/files/${name}`);

function newFile(backend: Backend, owner: string, type: FileType): StoredFile {
  const ending = endings[type];
  if (!ending) throw new Refusal('Unknown Type', 400);
  const id = String(backend.store.newId());
  const file = { id, owner, type, name: `${id}.${ending}`, signature: newToken() };
  backend.state.files[id] = file;
  return file;
}

/** A place for a file, which then goes to the storage by itself. */
export const createSlot = (({ backend, me, body }) => {
  const type = Number(body.type);
  const file = newFile(backend, me.id, type);
  const { width, height, duration } = body;
  Object.assign(file, { width, height, duration });
  const slot = { file_id: file.id, file_url: addressOf(backend, file), signature: file.signature };
  if (type !== FileType.Video) return slot;
  const poster = newFile(backend, me.id, FileType.Poster);
  file.poster = poster.id;
  return {
    ...slot,
    thumbnail_id: poster.id,
    thumbnail_url: addressOf(backend, poster),
    thumbnail_signature: poster.signature,
  };
}) satisfies Handler;

/** The file has arrived; further fields say what it belongs to. */
export const confirm: Handler = ({ backend, me, body }) => {
  const file = backend.state.files[body.file_id];
  if (file?.owner !== me.id || !file.arrived) throw missing('File');
  if (body.world_moment) attach(backend, file, body.world_moment);
  if (body.authentication) me.info.flag_video = 1;
};

/** Straight to the backend: photos of the album, avatars and verification videos. */
export const sendOwn = (async ({ backend, me, query, file }) => {
  if (!file) throw new Refusal('No File', 400);
  const purpose = query.type;
  if (purpose !== 'avatar') notUnderCheck(me);
  const kept = newFile(backend, me.id, purpose === 'verification_video' ? FileType.Video : FileType.Image);
  await backend.vault.put(kept.name, file.bytes);
  kept.arrived = true;
  if (purpose === 'avatar') Object.assign(me.info, { avatar: `/files/${kept.name}`, avatar_paid: false });
  if (purpose === 'photo') {
    backend.state.albums[me.id] = [kept.id, ...(backend.state.albums[me.id] ?? [])];
    me.info.photos_due = Number(me.info.photos_due ?? 1) - 1;
    if (Number(me.info.photos_due) <= 0) stepDone(backend, me, 2);
  }
  if (purpose === 'verification_video') {
    me.info.flag_video = 1;
    stepDone(backend, me, 3);
  }
  return { file_id: kept.id, url: addressOf(backend, kept) };
}) satisfies Handler;
