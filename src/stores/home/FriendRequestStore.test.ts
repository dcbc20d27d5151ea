import { expect, test } from 'vitest';
import { type ArrivingRequest, FriendRequestStore } from './FriendRequestStore';

test('a request that arrives joins the list only while it is open', () => {
  const store = new FriendRequestStore();
  const request = {
    id: 1,
    gift: { image: 'http%3A%2F%2Ffiles%2Frose.png' },
    user: { id: 7, avatar: 'http%3A%2F%2Ffiles%2Fann%3Fw%3D1' },
  } as ArrivingRequest;

  store.unshiftNewFriendRequest(request);
  expect(store.list).toEqual([]);

  store.isViewRequest = true;
  store.unshiftNewFriendRequest(request);
  expect(store).toMatchObject({
    newNum: 1,
    list: [
      { gift: { image: 'http://files/rose.png' }, user: { user_id: '7', avatar: 'http://files/ann?w=1' } },
    ],
  });
});
