import { mkdirSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { life } from '../life/index.node';
import { type Connection, databaseOn } from './databaseOn';
import type { Databases, SqlValue } from './types';

export const databases: Databases = {
  async open(name, setUp = '') {
    const file = new Sqlite(join(life.folder, name));
    life.atEnd(() => file.close());
    file.exec(`pragma journal_mode = wal; pragma synchronous = normal; ${setUp}`);

    const prepared = new Map<string, Sqlite.Statement>();
    const prepare = (sql: string) => {
      const known = prepared.get(sql) ?? file.prepare(sql);
      prepared.set(sql, known);
      return known;
    };
    const connection: Connection = {
      run: (sql, params) => life.guard((async () => ({ changes: prepare(sql).run(...params).changes }))()),
      all: <Row>(sql: string, params: unknown[]) =>
        life.guard((async () => prepare(sql).all(...params) as Row[])()),
      async saveCopy(path, without) {
        mkdirSync(dirname(path), { recursive: true });
        rmSync(path, { force: true });
        prepare('vacuum into ?').run(path);
        const copy = new Sqlite(path);
        copy.exec(`${without}; vacuum`);
        copy.close();
      },
    };
    return databaseOn(connection);
  },
  source(rows) {
    const row = `(${rows[0].map(() => '?').join(', ')})`;
    return { sql: `values ${rows.map(() => row).join(', ')}`, params: ([] as SqlValue[]).concat(...rows) };
  },
};
