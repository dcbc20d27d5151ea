import { FileType, Flag } from '../../src/core/enums';
import { checkNotUnderReview, finishStep } from '../applications';
import type { Backend, Handler } from '../backend';
import { notFound, Refusal } from '../refusal';
import { defineReview } from '../reviews';
import { newToken } from '../secrets';
import type { Member, StoredFile } from '../state';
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

/** Reserves an id and an address for a file, which the app then uploads to the storage. */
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

const avatars = defineReview<{ avatar: string }>('avatar', {
  refused: { en: 'Your new profile picture was not approved', zh: '您的新头像未通过审核' },
  decide(backend, { user, wanted }, is_approved) {
    const { info } = backend.member(user);
    if (is_approved) info.avatar = wanted.avatar;
    else info.avatar_paid = true; // the member can replace a refused avatar for free
    backend.post.notify(user, 'modify_approved', { type: 'avatar', is_approved });
  },
});

/** Reviews of verification videos. `flag_video` is set before the review, and reset after a refusal. */
const certificates = defineReview<{ before: Flag }>('certificate', {
  refused: { en: 'Your verification video was not approved', zh: '您的验证视频未通过审核' },
  decide(backend, { user, wanted }, is_approved) {
    if (!is_approved) backend.member(user).info.flag_video = wanted.before;
    backend.post.notify(user, 'modify_approved', { type: 'video', is_approved });
  },
});

function certify(backend: Backend, { id, info }: Member): void {
  const before = certificates.waiting(backend, id)?.wanted.before ?? info.flag_video ?? Flag.no;
  info.flag_video = Flag.yes;
  certificates.ask(backend, id, id, { before });
}

/** Handles a file that the app has uploaded. `world_moment` or `authentication` say what it is for. */
export const confirm: Handler = ({ backend, me, body }) => {
  const file = backend.state.files[body.file_id];
  if (file?.owner !== me.id || !file.arrived) throw notFound('File');
  if (body.world_moment) attach(backend, file, body.world_moment);
  if (body.authentication) certify(backend, me);
};

/** Receives album photos, avatars and verification videos. The app sends all other files to the storage. */
export const sendOwn = (async ({ backend, me, query, file }) => {
  if (!file) throw new Refusal('No File', 400);
  const purpose = query.type;
  if (purpose !== 'avatar') checkNotUnderReview(me);
  else if (!me.info.avatar_paid) throw new Refusal('No Opportunity');
  const stored = newFile(backend, me.id, purpose === 'verification_video' ? FileType.Video : FileType.Image);
  await backend.vault.put(stored.name, file.bytes);
  stored.arrived = true;
  if (purpose === 'avatar') {
    me.info.avatar_paid = false;
    avatars.ask(backend, me.id, me.id, { avatar: `/files/${stored.name}` });
  }
  if (purpose === 'photo') {
    backend.state.albums[me.id] = [stored.id, ...(backend.state.albums[me.id] ?? [])];
    me.info.photos_due = Number(me.info.photos_due ?? 1) - 1;
    if (Number(me.info.photos_due) <= 0) finishStep(backend, me, 2);
  }
  if (purpose === 'verification_video') {
    me.info.flag_video = 1;
    finishStep(backend, me, 3);
  }
  return { file_id: stored.id, url: addressOf(backend, stored) };
}) satisfies Handler;
