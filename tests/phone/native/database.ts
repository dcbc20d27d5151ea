import { mkdirSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import Sqlite from 'better-sqlite3';
import type { Phone } from '../phone';
import { nativeModule, SharedObject } from './modules';

type Values = Record<string, unknown>;

/** SQLite has no booleans: Expo binds them as numbers, and `better-sqlite3` refuses them. */
const bound = (value: unknown) => (typeof value === 'boolean' ? Number(value) : (value ?? null));

/** The result of a query after the end of the app: a promise that never settles. */
const never = () => new Promise<never>(() => {});

class Database extends SharedObject {
  db!: Sqlite.Database;
  constructor(
    private readonly path: string,
    private readonly open: Set<Sqlite.Database>,
    private readonly phone: Phone,
  ) {
    super();
  }
  /**
   * Stops the database file from growing while the phone is full: SQLite uses the file's free pages, and then
   * throws "database or disk is full".
   */
  limit() {
    if (this.db.open) this.db.pragma(`max_page_count = ${this.phone.isFull ? 1 : 1_000_000}`);
  }
  async initAsync() {
    this.db = new Sqlite(this.path);
    this.db.pragma('synchronous = OFF'); // no test cuts the power
    this.open.add(this.db);
  }
  closeAsync = async () => void this.db.close();
  execAsync = async (source: string) => void (this.db.open ? this.db.exec(source) : await never());
  isInTransactionAsync = async () => this.db.inTransaction;
  async prepareAsync(statement: Statement, source: string) {
    if (!this.db.open) return never();
    statement.prepared = this.db.prepare(source);
    return statement;
  }
}

class Statement extends SharedObject {
  prepared!: Sqlite.Statement;
  private rows: unknown[] = [];

  async runAsync(database: Database, plain: Values, blobs: Values, asArray: boolean) {
    const { db } = database;
    if (!db.open) return never();
    database.limit();
    const values = Object.entries({ ...plain, ...blobs });
    const named = values.map(([name, value]) => [name.replace(/^[:@$]/, ''), bound(value)]);
    const inOrder = values.sort(([a], [b]) => Number(a) - Number(b)).map(([, value]) => bound(value));
    const parameters = asArray ? inOrder : named.length ? [Object.fromEntries(named)] : [];
    this.rows = [];
    if (this.prepared.reader) {
      this.rows = this.prepared.raw().all(...parameters);
      return { changes: 0, lastInsertRowId: 0, firstRowValues: this.rows.shift() ?? [] };
    }
    const { changes, lastInsertRowid } = this.prepared.run(...parameters);
    return { changes, lastInsertRowId: Number(lastInsertRowid), firstRowValues: [] };
  }
  stepAsync = async () => this.rows.shift() ?? null;
  getAllAsync = async () => this.rows.splice(0);
  resetAsync = async () => {};
  finalizeAsync = async () => {};
  getColumnNamesAsync = async () =>
    this.prepared.reader ? this.prepared.columns().map(({ name }) => name) : [];
}

export function database(phone: Phone) {
  const { home } = phone;
  const open = new Set<Sqlite.Database>();
  const ensure = (path: string) => void mkdirSync(dirname(path), { recursive: true });
  return nativeModule({
    defaultDatabaseDirectory: join(home, 'SQLite'),
    bundledExtensions: {},
    NativeDatabase: class extends Database {
      constructor(path: string) {
        super(path, open, phone);
      }
    },
    end() {
      for (const db of open) db.close();
    },
    NativeStatement: Statement,
    ensureDatabasePathExistsAsync: async (path: string) => ensure(path),
    ensureDatabasePathExistsSync: ensure,
    deleteDatabaseAsync: async (path: string) => rmSync(path),
  });
}
