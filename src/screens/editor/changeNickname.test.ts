import { expect, test, vi } from 'vitest';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient } from '../../../tests/world';

freshWorlds({ reviewAfter: 0 });
let client: Client;
let change: (nickname: string) => Promise<boolean>;

async function signIn(id: string) {
  client = await openClient({ answers: ['confirm', 'confirm', 'cancel'] });
  await client.signIn(id);
  client.seen.length = 0;
  change = (await import('./changeNickname')).changeNickname;
}

test('the first new name is free, the next one is paid for, and only when the member agrees', async () => {
  await signIn('10001');
  const { selfStore } = client.stores;
  const before = selfStore.userDiamond!;

  expect(await change('Leonardo')).toBe(true);
  expect([selfStore.userInfo!.nickname, selfStore.userDiamond]).toEqual(['Leonardo', before]);
  expect(await change('Leonard')).toBe(true);
  expect([selfStore.userInfo!.nickname, selfStore.userDiamond]).toEqual(['Leonard', before - 100]);
  expect(await change('Leon')).toBe(false);
  expect([selfStore.userInfo!.nickname, selfStore.userDiamond]).toEqual(['Leonard', before - 100]);
});

test('a new name whose response got lost is not paid again', async () => {
  await signIn('10001');
  const { selfStore } = client.stores;
  await change('Leonardo');
  const before = selfStore.userDiamond!;
  for (let tries = 0; tries < 2; tries++) client.lostAnswer('PUT /users/info');
  expect(await change('Leonard')).toBe(false);
  await vi.waitFor(() => expect(selfStore.userInfo!.nickname).toBe('Leonard'));
  expect([await change('Leonard'), selfStore.userDiamond]).toEqual([true, before - 100]);
});

test('a name that is refused changes nothing', async () => {
  await signIn('10039'); // a member who has no diamonds
  const { selfStore } = client.stores;
  const { nickname } = selfStore.userInfo!;
  for (const name of ['', 'Clara 2', '匿名用户', 'ClaraClaraClaraClara'])
    expect(await change(name)).toBe(false);
  expect(selfStore.userInfo!.nickname).toBe(nickname);
  expect(client.seen.filter(([what]) => what === 'toast').map(([, text]) => text)).toEqual([
    'Username can only contain Chinese characters or English letters',
    'Username can only contain Chinese characters or English letters',
    '昵称不合规\nThis username is not allowed.',
    "Username can't contain more than 16 characters",
  ]);
});
