import { inSameLogin } from '../api/sameLogin';
import { memoizeAsync } from '../core/memoizeAsync';
import type { Database, Transaction } from '../platform/database/types';
import { DbManager } from './DbManager';
import { type Column, type Offsets, type Schema, sqlBuilder, type Values } from './sqlBuilder';

interface TableOptions {
  /** A table of earlier versions that the app no longer uses: it is dropped. */
  former?: string;
  /** Statements for indexes that `indexed` can't describe: "create index if not exists …". */
  indexes?: string[];
  /** Statements that set the values of newly added columns in rows of earlier versions. */
  fill?: string[];
}

const fieldsOf = <Row extends object>(row: Values<Row>, names: (keyof Row & string)[]) =>
  Object.fromEntries(names.map((name) => [name, row[name]])) as Values<Row>;

const keyOf = <Row extends object>(row: Values<Row>, key: (keyof Row & string)[]) =>
  JSON.stringify(key.map((name) => String(row[name])));

/** The most rows that one statement inserts. More wouldn't be faster, and would take more memory. */
const mostRows = 512;

/**
 * The base class of all data access objects, one for each table. Every operation is one transaction, which
 * waits until the table exists and rejects with the database's own error.
 */
export abstract class Dao<Row extends object> {
  /** Resolves with the database when the table exists. */
  readonly database: () => Promise<Database>;

  constructor(
    protected readonly schema: Schema<Row>,
    options: TableOptions = {},
  ) {
    const prepared = memoizeAsync(() => this.prepare(options));
    this.database = () =>
      prepared().catch(async (failure) => {
        // The upgrade has failed, perhaps because the phone is full. The old table can still be read, and the
        // next operation tries the upgrade again.
        if ((await DbManager.getNames()).has(schema.tableName)) return DbManager.getConn();
        throw failure;
      });
    this.database().catch(() => {}); // the first operation on the table tries again, and reports the error
  }

  /** Creates or upgrades the table. Most starts find everything in place and write nothing. */
  private async prepare({ former, indexes = [], fill = [] }: TableOptions): Promise<Database> {
    const database = await DbManager.getConn();
    const names = await DbManager.getNames();
    const { tableName, columns } = this.schema;
    const run = async (statements: string[]) => {
      if (!statements.length) return;
      await database.transaction(async (sql) => {
        for (const statement of statements) await sql.run(statement);
      });
    };
    const creation = [...sqlBuilder.createTable(this.schema), ...indexes].filter(
      (statement) => !names.has(/if not exists (\w+)/.exec(statement)![1]),
    );
    if (former && names.has(former)) creation.unshift(`drop table ${former}`);
    if (!names.has(tableName)) {
      await run(creation);
      return database;
    }
    const missing = Object.entries<Column>(columns)
      .filter(([name]) => !names.has(`${tableName}.${name}`))
      .map(([name, { type }]) => `alter table ${tableName} add ${name} ${type}`);
    // Indexes are created after the columns are added, because an index may cover a new column.
    await run([...missing, ...(missing.length ? fill : []), ...creation]);
    return database;
  }

  /** Runs `work` in a transaction. Rejects if the member has signed out meanwhile. */
  protected transaction<T>(work: (sql: Transaction) => Promise<T>): Promise<T> {
    return inSameLogin(async () => (await this.database()).transaction(work));
  }

  /** Runs `work` in the transaction `sql`, which another table has begun. Without `sql`, begins a new one. */
  protected inTransaction<T>(
    sql: Transaction | undefined,
    work: (sql: Transaction) => Promise<T>,
  ): Promise<T> {
    return sql ? work(sql) : this.transaction(work);
  }

  /** Removes the table and its rows. The next start of the app creates it again, empty. */
  async dropTable(): Promise<void> {
    await this.transaction((sql) => sql.run(`drop table ${this.schema.tableName}`));
  }

  /** The first row that equals `condition` in all its fields. */
  protected find(condition: Values<Row>): Promise<Row | undefined> {
    return this.transaction((sql) => this.row(sql, condition));
  }

  // ── Steps of a transaction ────────────────────────────────────────────────────────────────────────────────

  /** Returns the rows that equal `condition` in all its fields, in the order in which they were stored. */
  protected rows<Found = Row>(sql: Transaction, condition: Values<Row>): Promise<Found[]> {
    const where = sqlBuilder.where(this.schema, condition);
    return sql.all(`select * from ${this.schema.tableName} where ${where.sql} order by rowid`, where.params);
  }

  protected async row(sql: Transaction, condition: Values<Row>): Promise<Row | undefined> {
    return (await this.rows(sql, condition)).at(0);
  }

  /** Updates the rows that match `condition`, and returns how many there were. */
  protected async write(
    sql: Transaction,
    values: Values<Row>,
    condition: Values<Row>,
    offsets?: Offsets<Row>,
  ): Promise<number> {
    const statement = sqlBuilder.updateValue(this.schema, values, condition, offsets);
    return (await sql.run(statement.sql, statement.params)).changes;
  }

  protected async remove(sql: Transaction, condition: Values<Row>): Promise<void> {
    const where = sqlBuilder.where(this.schema, condition);
    await sql.run(`delete from ${this.schema.tableName} where ${where.sql}`, where.params);
  }

  /**
   * Inserts all records and returns how many. Batches have 512 rows, and 256, 128 and so on for the rest:
   * that takes few statements, and SQLite can reuse them because few are different.
   */
  protected async insertAll(sql: Transaction, records: Values<Row>[], end = ''): Promise<number> {
    let inserted = 0;
    for (let from = 0, count = mostRows; from < records.length; from += count) {
      while (count > records.length - from) count /= 2;
      const statement = sqlBuilder.insertValue(this.schema, records.slice(from, from + count));
      inserted += (await sql.run(statement.sql + end, statement.params)).changes;
    }
    return inserted;
  }

  /** Inserts the records whose key is new and returns them. Of two with the same key, the first counts. */
  protected async insertNew<Given extends Values<Row>>(
    sql: Transaction,
    records: Given[],
    ...key: (keyof Row & string)[]
  ): Promise<Given[]> {
    const { tableName } = this.schema;
    const count = await this.insertAll(sql, records, ' on conflict do nothing');
    if (count === records.length) return records;
    if (!count) return [];

    const inserted = await sql.all<Row>(
      `select ${key.join(', ')} from ${tableName} where rowid > last_insert_rowid() - ?`,
      [count],
    );
    const fresh = new Set(inserted.map((row) => keyOf(row, key)));
    const stored: Given[] = [];
    for (const record of records) {
      const name = keyOf(record, key);
      if (!fresh.has(name)) continue;
      fresh.delete(name); // only the first record with this key was inserted
      stored.push(record);
    }
    return stored;
  }

  /** Updates a row, unless it already has these values: the service sends the same records often. */
  private async writeIfChanged(
    sql: Transaction,
    stored: Row,
    values: Values<Row>,
    condition: Values<Row>,
  ): Promise<void> {
    if (sqlBuilder.differs(this.schema, values, stored)) await this.write(sql, values, condition);
  }

  /** Inserts a row, or updates the stored one with the same `key`: `change` returns the columns to write. */
  protected async mergeRow(
    sql: Transaction,
    row: Values<Row>,
    key: (keyof Row & string)[],
    change: () => Values<Row>,
  ): Promise<void> {
    const condition = fieldsOf(row, key);
    const stored = await this.row(sql, condition);
    if (stored) await this.writeIfChanged(sql, stored, change(), condition);
    else await this.insertAll(sql, [row]);
  }

  /** The rows that have the keys of these records, in the order in which they were stored. */
  protected rowsOf(sql: Transaction, records: Values<Row>[], key: (keyof Row & string)[]): Promise<Row[]> {
    const fields = key.map((_, at) => `value ->> ${at}`).join(', ');
    return sql.all(
      `select * from ${this.schema.tableName}
       where (${key.join(', ')}) in (select ${fields} from json_each(?)) order by rowid`,
      [JSON.stringify(records.map((record) => key.map((name) => String(record[name]))))],
    );
  }

  /**
   * Inserts many records, or updates the stored rows with the same `key`. The keys must be strings. Returns
   * the new records. A record that lacks a required column is skipped. Of two with the same key, the last
   * counts.
   */
  protected async mergeAll<Given extends Values<Row>>(
    sql: Transaction,
    records: Given[],
    key: (keyof Row & string)[],
    change: (stored: Row, record: Given) => Values<Row>,
  ): Promise<Given[]> {
    const given = new Map(records.map((record) => [keyOf(record, key), record]));
    for (const stored of await this.rowsOf(sql, records, key)) {
      const name = keyOf(stored, key);
      await this.writeIfChanged(sql, stored, change(stored, given.get(name)!), fieldsOf(stored, key));
      given.delete(name);
    }
    const fresh = [...given.values()].filter((record) => sqlBuilder.isComplete(this.schema, record));
    await this.insertAll(sql, fresh);
    return fresh;
  }
}
