import { expect, test } from 'vitest';
import { freshWorlds, openClient, service } from './world';

const [leo, rafael] = ['10001', '10031']; // Rafael has asked Leo to be friends

freshWorlds();

test('a hidden location is hidden in the lists of cards and of friend requests', async () => {
  service.control.change(rafael, { vip: 30 });
  const hiding = await openClient();
  await hiding.signIn(rafael);
  const { userApi } = await import('../src/api/userApi');
  await userApi.switchInvisible({ flag_address: -1 });

  const reader = await openClient();
  await reader.signIn(leo);
  const { factsOf } = await import('../src/components/user/facts');
  const { girlApi } = await import('../src/api/girlApi');
  const cards = (await girlApi.getGirls(1, 0, 99, undefined, '1')).list;
  const requests = (await reader.friendApi.getFriendRequestList(0, 10)).list;
  const readAbout = [cards.find(({ user_id }) => user_id === rafael)!, requests[0].user];
  expect(readAbout.map(factsOf)).toEqual([
    expect.stringContaining('Location Hidden'),
    expect.stringContaining('Location Hidden'),
  ]);
});
