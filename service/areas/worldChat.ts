import type { worldChatApi } from '../../src/api/worldChatApi';
import type { Answers, Handler } from '../backend';
import { missing } from '../refusal';

export const report: Handler = ({ backend, me, body }) => {
  if (!backend.state.world.some(({ pos }) => pos === Number(body.pos))) throw missing('Message');
  backend.log(`${me.info.nickname} reports the world message at ${body.pos}`);
};

/** Whose state has changed since then. */
export const updated: Answers<typeof worldChatApi.getUpdatedMsg> = ({ backend, query }) => ({
  list: backend.state.world
    .filter(({ changed_at }) => (changed_at ?? 0) >= Number(query.request_time))
    .map(({ pos, status }) => ({ pos, status })),
});
