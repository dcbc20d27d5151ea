import { expect, test } from 'vitest';
import { source as inOneText } from './expo';
import { databases } from './index';

test('transactions run one at a time, and one that fails changes nothing', async () => {
  const database = await databases.open('queue.db');
  await database.transaction((sql) => sql.run('create table t (n integer)'));

  const failing = database.transaction(async (sql) => {
    await sql.all('select n from t');
    await sql.run('insert into t values (1)');
    await new Promise((later) => setTimeout(later, 5));
    await sql.run('insert into nowhere values (1)');
  });
  const next = database.transaction((sql) => sql.run('insert into t values (2)'));

  await expect(failing).rejects.toThrow('nowhere');
  await next;
  expect(await database.transaction((sql) => sql.all('select n from t'))).toEqual([{ n: 2 }]);
});

test.each([
  ['value by value', databases.source],
  ['as one text, for phones and browsers', inOneText],
])('inserted rows keep their values and types when they are passed %s', async (_, source) => {
  const database = await databases.open('rows.db');
  const rows = [
    ['007', 1_700_000_000_000, null, 0],
    ['1e5', -1.5, '"quoted" \\u0041\n[1, 2]', 1],
    ['阿 🐦‍⬛', 0, '{"text":"\\"hi\\""}', 2],
  ];
  const { sql, params } = source(rows);
  const found = await database.transaction(async (transaction) => {
    await transaction.run('drop table if exists r');
    await transaction.run('create table r (a varchar(20), b bigint, c text, d tinyint)');
    await transaction.run(`insert into r (a, b, c, d) ${sql}`, params);
    return transaction.all<object>('select *, typeof(a) kind from r order by rowid');
  });
  expect(found.map(Object.values)).toEqual(rows.map((row) => [...row, 'text']));
});
