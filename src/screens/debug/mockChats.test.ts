import { expect, test, vi } from 'vitest';
import { freshWorlds, openClient } from '../../../tests/world';

freshWorlds();

test('mock messages come from every friend and every club’s owner, but only while a member is signed in', async () => {
  const client = await openClient();
  await client.signIn('10001');
  const { selfStore, appStore } = client.stores;
  // Imported here, because each client has modules of its own.
  const { mockClubChat, mockPrivateChat } = await import('./mockChats');
  await vi.waitFor(() => {
    expect(selfStore.friendList?.list.length).toBeGreaterThan(0);
    expect(selfStore.joinClubList.length + selfStore.createClubList.length).toBeGreaterThan(0);
  });

  appStore.setRoute('Auth', 'SignIn');
  expect(await mockPrivateChat(2)).toEqual([]);

  appStore.setRoute('App', 'Home');
  const friends = selfStore.friendList!.list.flatMap(({ items }) => items.map((friend) => friend.user_id));
  const chats = await mockPrivateChat(2);
  expect(chats.map(({ target }) => target).sort()).toEqual([...friends, ...friends].sort());
  expect(chats.every(({ sender, target }) => sender === target)).toBe(true);

  const clubs = [...selfStore.createClubList, ...selfStore.joinClubList];
  const inClubs = await mockClubChat(3);
  expect(inClubs).toHaveLength(3 * clubs.length);
  for (const { target, sender } of inClubs)
    expect(sender).toBe(clubs.find(({ id }) => id === target)!.owner!.id);
});
