import { databases } from '../platform/database';
import type { SqlValue } from '../platform/database/types';

export interface Column {
  /** The column's SQL type. Never change it: existing tables keep the old type. */
  type: string;
  /** Whether the column may hold null. */
  optional?: boolean;
  primaryKey?: boolean;
  indexed?: boolean;
  /** The field of a record that is stored in this column as JSON. */
  json?: string;
}

export interface Schema<Row = Record<string, unknown>> {
  tableName: string;
  columns: { [Name in keyof Row & string]-?: Column };
}

interface Statement {
  sql: string;
  params: SqlValue[];
}

export type Values<Row> = { [Name in keyof Row]?: unknown };
export type Offsets<Row> = { [Name in keyof Row]?: number | null };

const names = <T extends object>(record: T) => Object.keys(record) as (keyof T & string)[];

interface Field<Row> {
  name: keyof Row & string;
  isText: boolean;
  json?: string;
}

const field = <Row>({ columns }: Schema<Row>, name: keyof Row & string): Field<Row> => ({
  name,
  isText: /char|text/i.test(columns[name].type),
  json: columns[name].json,
});

const isMissing = (value: unknown) => value === undefined || typeof value === 'object';

/**
 * Converts numbers for text columns to strings: SQLite itself would store the id 7 as "7.0", and a search for
 * "7" would not find it. Missing values become null.
 */
function toSql(isText: boolean, value: unknown): SqlValue {
  if (isMissing(value)) return null;
  if (isText) return String(value);
  return typeof value === 'boolean' ? Number(value) : (value as SqlValue);
}

const toJson = (value: unknown): SqlValue => (value == null ? null : JSON.stringify(value));

const terms = <Row>(fields: Field<Row>[], values: Values<Row>) => ({
  sql: fields.map(({ name }) => `${name} = ?`),
  params: fields.map(({ name, isText }) => toSql(isText, values[name])),
});

/** The columns that an update with `values` sets. */
const fieldsToSet = <Row>(schema: Schema<Row>, values: Values<Row>): Field<Row>[] =>
  names(values)
    .filter(
      (name) =>
        Object.hasOwn(schema.columns, name) && (schema.columns[name].optional || !isMissing(values[name])),
    )
    .map((name) => field(schema, name));

export const sqlBuilder = {
  /** Returns the statements that create a table and its indexes, unless they exist. */
  createTable<Row>({ tableName, columns }: Schema<Row>): string[] {
    const all = Object.entries<Column>(columns);
    const lines = all.map(([name, { type, optional }]) => `${name} ${type}${optional ? '' : ' not null'}`);
    const key = all.filter(([, { primaryKey }]) => primaryKey).map(([name]) => name);
    if (key.length) lines.push(`primary key (${key.join(', ')})`);
    return [
      `create table if not exists ${tableName} (${lines.join(', ')})`,
      ...all
        .filter(([, { indexed }]) => indexed)
        .map(([name]) => `create index if not exists index_${tableName}_${name} on ${tableName} (${name})`),
    ];
  },

  /** Whether a record has a value for every required column. */
  isComplete: <Row>({ columns }: Schema<Row>, values: Values<Row>): boolean =>
    names(columns).every((name) => columns[name].optional || !isMissing(values[name])),

  /**
   * Returns one statement that inserts any number of records. Fields that are no columns are left out,
   * missing ones become null. A row that can't be stored rolls back the whole transaction ("or rollback").
   * With the default "or abort", SQLite would need twice the time, because it must be able to undo this
   * statement alone.
   */
  insertValue<Row>(schema: Schema<Row>, records: Values<Row>[]): Statement {
    const columns = names(schema.columns).map((name) => field(schema, name));
    const rows = records.map((record) =>
      columns.map(({ name, isText, json }) =>
        json ? toJson(record[json as typeof name]) : toSql(isText, record[name]),
      ),
    );
    const { sql, params } = databases.source(rows);
    const into = columns.map(({ name }) => name).join(', ');
    return { sql: `insert or rollback into ${schema.tableName} (${into}) ${sql}`, params };
  },

  /**
   * Returns the statement that sets the columns named in `values`. Fields that are no columns are ignored:
   * they may come from another member's phone. A required column without a value stays as it was. `offsets`
   * are added to counts, which never fall below 0.
   */
  updateValue<Row>(
    schema: Schema<Row>,
    values: Values<Row>,
    condition: Values<Row>,
    offsets: Offsets<Row> = {},
  ): Statement {
    const change = terms(fieldsToSet(schema, values), values);
    const counts = names(offsets);
    const sets = [...change.sql, ...counts.map((name) => `${name} = max(0, ifnull(${name}, 0) + ?)`)];
    const where = sqlBuilder.where(schema, condition);
    return {
      sql: `update ${schema.tableName} set ${sets.join(', ') || 'rowid = rowid'} where ${where.sql}`,
      params: [...change.params, ...counts.map((name) => offsets[name] ?? 0), ...where.params],
    };
  },

  /** Whether an update with `values` would change the row. */
  differs: <Row>(schema: Schema<Row>, values: Values<Row>, stored: Row): boolean =>
    fieldsToSet(schema, values).some(({ name, isText }) => toSql(isText, values[name]) !== stored[name]),

  /** Returns the condition that every field of a row equals its value in `condition`. */
  where<Row>(schema: Schema<Row>, condition: Values<Row>): Statement {
    const { sql, params } = terms(
      names(condition).map((name) => field(schema, name)),
      condition,
    );
    return { sql: sql.join(' and '), params };
  },
};
