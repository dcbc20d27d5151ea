import type { worldChatApi } from '../../src/api/worldChatApi';
import type { Handler, HandlerFor } from '../backend';
import { notFound } from '../refusal';

export const report: Handler = ({ backend, me, body }) => {
  if (!backend.state.world.some(({ pos }) => pos === Number(body.pos))) throw notFound('Message');
  backend.log(`${me.info.nickname} reports the world message at ${body.pos}`);
};

/** The messages of the world chat whose status has changed since `request_time`. */
export const updated: HandlerFor<typeof worldChatApi.getUpdatedMsg> = ({ backend, query }) => ({
  list: backend.state.world
    .filter(({ changed_at }) => (changed_at ?? 0) >= Number(query.request_time))
    .map(({ pos, status }) => ({ pos, status })),
});
