import { withFreeSpace } from '../core/diskSpace';
import { memoizeAsync } from '../core/memoizeAsync';
import { persisted } from '../core/persisted';
import { sleep } from '../core/sleep';
import { codeUpdate } from '../platform/codeUpdate';
import { databases } from '../platform/database';
import { type Database, isDamaged } from '../platform/database/types';

/**
 * SQLite's default cache of 2 MB is too small for the indexes, and in a browser reading from the file is
 * slow. Without `secure_delete`, deleted messages could still be read in the file. The empty transaction
 * makes the opening fail while the file can't be written to.
 */
const setUp = 'pragma cache_size = -16000; pragma secure_delete = on; begin immediate; commit';

interface Opened {
  database: Database;
  /** Tables, indexes, and columns as "table.column". */
  names: Set<string>;
}

async function openFile(name: string): Promise<Opened> {
  const database = await databases.open(name, setUp);
  const names = await database.transaction((sql) =>
    sql.all<{ name: string }>(
      `select name from sqlite_master union all
       select it.name || '.' || part.name from sqlite_master it join pragma_table_info(it.name) part
       where it.type = 'table'`,
    ),
  );
  return { database, names: new Set(names.map(({ name }) => name)) };
}

/**
 * Makes the app use a new file, and returns its name. The damaged file isn't deleted: an expert may still
 * recover something. What the service has stored for the member is loaded again.
 */
async function switchToNewFile(): Promise<string> {
  const name = `corvida_data_${Date.now()}.db`;
  await persisted.worldChatPlace.remove();
  await persisted.databaseName.set(name);
  await persisted.areChatsLost.set(true);
  return name;
}

let isRestarting = false;

/**
 * Restarts the app with a new file when a transaction finds the old one damaged. Opening the file isn't
 * enough to find that out: most damage shows only when the damaged part is read.
 */
const restartingIfDamaged = ({ database, names }: Opened): Opened => ({
  names,
  database: {
    ...database,
    transaction: (work) =>
      withFreeSpace(() => database.transaction(work)).catch(async (failure) => {
        if (isDamaged(failure) && !isRestarting) {
          isRestarting = true;
          await switchToNewFile();
          await codeUpdate.restart();
        }
        throw failure;
      }),
  },
});

async function open(): Promise<Opened> {
  const opened = await openFile(await persisted.databaseName.read()).catch(async (failure) => {
    if (!isDamaged(failure)) throw failure;
    return openFile(await switchToNewFile());
  });
  return restartingIfDamaged(opened);
}

/**
 * The tables of conversations, each with the column that holds the member to whom a row belongs. The copy
 * that `saveOwnCopy` makes has no rows of other tables.
 */
const conversations: Record<string, string | undefined> = {
  Chat: 'owner',
  PrivateChatHistory: 'owner',
  ClubChatHistory: 'owner',
  partyChatInfo: 'owner',
  clubMsg: 'userid',
  SpaceChat: 'owner',
};

/** Milliseconds before the second attempt to open the database's file. */
const retryDelay = 1000;

const opened = memoizeAsync(() =>
  open().catch(async () => {
    await sleep(retryDelay);
    return open();
  }),
);

/** All tables are in one file, which is opened once and never closed. */
export const DbManager = {
  getConn: async (): Promise<Database> => (await opened()).database,

  /** Saves a copy of the database that holds this member's conversations, and nothing else. */
  async saveOwnCopy(member: string, path: string): Promise<void> {
    const { database } = await opened();
    const tables = await database.transaction((sql) =>
      sql.all<{ name: string }>(
        "select name from sqlite_master where type = 'table' and name not like 'sqlite_%'",
      ),
    );
    const self = `'${member.replaceAll("'", "''")}'`;
    const others = ({ name }: { name: string }) =>
      `delete from ${name}${conversations[name] ? ` where ${conversations[name]} is not ${self}` : ''}`;
    await database.saveCopy(path, tables.map(others).join(';'));
  },

  /** The tables, indexes and columns that the file had when it was opened. */
  getNames: async (): Promise<Set<string>> => (await opened()).names,
};
