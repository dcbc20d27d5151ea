import type { emojIconApi } from '../../src/api/emojIconApi';
import { FileType } from '../../src/core/enums';
import type { Handler, HandlerFor } from '../backend';
import { notFound, Refusal } from '../refusal';
import { addressOf } from './files';
import { page } from './page';

/** A member's own stickers, in the order in which they were added. */

export const list: HandlerFor<typeof emojIconApi.getEmojList> = ({ backend, me, query }) => ({
  file_list: page(me.stickers ?? [], query).list.map((id) => {
    const file = backend.state.files[id];
    const content_type = file.type === FileType.Gif ? FileType.Gif : FileType.Image;
    return { file_id: id, content_type, file_url: addressOf(backend, file) };
  }),
});

export const add: Handler = ({ backend, me, body }) => {
  const id = String(body.file_id);
  if (!backend.state.files[id]) throw notFound('File');
  if (me.stickers?.includes(id)) throw new Refusal('Already collected');
  me.stickers = [...(me.stickers ?? []), id];
};

export const remove: Handler = ({ me, body }) => {
  const gone = [body.file_list].flat().map(String);
  me.stickers = (me.stickers ?? []).filter((id) => !gone.includes(id));
};
