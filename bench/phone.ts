import { join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { runInAction } from 'mobx';
import { stores } from '../src/app/boot';
import * as members from '../src/app/members';
import { installMembers, loadMembers } from '../src/core/members';
import { chatDao } from '../src/db/chatDao';
import { privateChatHistoryDao } from '../src/db/privateChatHistoryDao';
import { socketEventDao } from '../src/db/socketEventDao';
import { life } from '../src/platform/life/index.node';
import { onSocketEvent } from '../src/services/socket/onSocketEvent';

/** The signed-in member. */
export const self = '7';

/** The whole app without its screens, and a line on which the benchmark is the service. */
export async function phone() {
  installMembers(async () => members);
  await loadMembers();
  runInAction(() => Object.assign(stores.selfStore, { userInfo: { id: self, flag_check: 2 } }));
  const handlers: Record<string, (payload: unknown, acknowledge: () => void) => void> = {};
  const on = (event: string, handler: (typeof handlers)[string]) => {
    handlers[event] = handler;
  };
  stores.appStore.socket = { on, hasListeners: () => false } as never;
  onSocketEvent(stores);
  await Promise.all([chatDao, privateChatHistoryDao, socketEventDao].map((dao) => dao.database()));

  /** The app's own file, through a connection without any of the app's code. */
  const bare = new Sqlite(join(life.folder, 'corvida_data.db'));
  // As the app's own connection, or one of the two would write more carefully than the other.
  bare.pragma('synchronous = normal');
  bare.pragma('cache_size = -16000');

  return {
    stores,
    bare,
    /** Settles when the app has dealt with the event. */
    deliver: (event: string, payload: unknown) =>
      new Promise<void>((acknowledge) => handlers[event](payload, acknowledge)),
  };
}

/** Inserts a row of that table, given as the list of its values: the fastest way that the library offers. */
export function inserter(bare: Sqlite.Database, table: string) {
  const columns = (bare.pragma(`table_info(${table})`) as { name: string }[]).map(({ name }) => name);
  return bare.prepare(`insert into ${table} (${columns}) values (${columns.map(() => '?')})`);
}
