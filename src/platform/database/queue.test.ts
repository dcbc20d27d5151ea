import { expect, test } from 'vitest';
import { databases } from './index';

test('a transaction that waits keeps others out, and a failed one leaves nothing behind', async () => {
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
