import { expect, test } from 'vitest';
import { freshWorlds, openClient } from '../../../tests/world';

freshWorlds();

test('hiding works and reports no failure if only the response gets lost', async () => {
  const client = await openClient({ answers: ['confirm', 'confirm'] });
  await client.signIn('10001');
  const { changeInvisible, changeAddress } = await import('./privacy');
  for (const change of [changeInvisible, changeAddress]) {
    client.lostAnswer('PUT /users/invisible');
    await change(true);
  }
  expect(client.stores.selfStore.userInfo).toMatchObject({ flag_invisible: -1, flag_address: -1 });
  expect(client.seen.filter(([what]) => what === 'toast')).toEqual([]);
});
