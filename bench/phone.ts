import { join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { runInAction } from 'mobx';
import { stores } from '../src/app/boot';
import * as members from '../src/app/members';
import { installMembersCode, loadMembersCode } from '../src/core/membersCode';
import { chatDao } from '../src/db/chatDao';
import { privateChatHistoryDao } from '../src/db/privateChatHistoryDao';
import { socketEventDao } from '../src/db/socketEventDao';
import { life } from '../src/platform/life/index.node';
import { onSocketEvent } from '../src/services/socket/onSocketEvent';

/** The signed-in member. */
export const self = '7';

/**
 * The whole app without its screens. The benchmark takes the service's place and delivers the socket's
 * events.
 */
export async function phone() {
  installMembersCode(async () => members);
  await loadMembersCode();
  runInAction(() => Object.assign(stores.selfStore, { userInfo: { id: self, flag_check: 2 } }));
  const handlers: Record<string, (payload: unknown, acknowledge: () => void) => void> = {};
  const on = (event: string, handler: (typeof handlers)[string]) => {
    handlers[event] = handler;
  };
  stores.appStore.socket = { on, hasListeners: () => false } as never;
  onSocketEvent(stores);
  await Promise.all([chatDao, privateChatHistoryDao, socketEventDao].map((dao) => dao.database()));

  /** A connection to the app's database file without any of the app's code. */
  const bare = new Sqlite(join(life.folder, 'corvida_data.db'));
  // The same SQLite settings as in the app, so that the speeds of both connections can be compared.
  bare.pragma('synchronous = normal');
  bare.pragma('cache_size = -16000');

  return {
    stores,
    bare,
    /** Resolves when the app has acknowledged the event. */
    deliver: (event: string, payload: unknown) =>
      new Promise<void>((acknowledge) => handlers[event](payload, acknowledge)),
  };
}

/** Returns a prepared statement that inserts a row into `table`, given the values of its columns. */
export function inserter(bare: Sqlite.Database, table: string) {
  const columns = (bare.pragma(`table_info(${table})`) as { name: string }[]).map(({ name }) => name);
  return bare.prepare(`insert into ${table} (${columns}) values (${columns.map(() => '?')})`);
}
