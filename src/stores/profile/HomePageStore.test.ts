import { expect, test } from 'vitest';
import { liked, type WorldWallPost } from '../../models/worldWall';
import { HomePageStore } from './HomePageStore';

const post = (id: string) =>
  ({ id, user_like_num: 0, like_num: 4, like_people_num: 2, diamond_reward: 40 }) as WorldWallPost;

test("a member's first like of a post adds one to its likers, and every like adds its diamonds", () => {
  const store = new HomePageStore();
  store.entry('7').insert(post('a'));
  store.change('7', 'a', liked(3, 30));
  store.change('7', 'a', liked(2, 20));
  store.change('8', 'a', liked(1, 10)); // changes nothing: the page of member 8 was never open
  expect(store.entry('7').list).toMatchObject([
    { user_like_num: 5, like_num: 9, like_people_num: 3, diamond_reward: 90 },
  ]);
});

test('the posts of a member stay as long as one of the open pages shows them', () => {
  const store = new HomePageStore();
  store.entry('7').insert(post('a'));
  store.addUserInfoUse('7');
  store.addUserInfoUse('7');
  store.minusUserInfoUse('7');
  store.removeWorldWallListWithUserId('7');
  expect(store.allUserWorldWallList.has('7')).toBe(true);
  store.minusUserInfoUse('7');
  store.removeWorldWallListWithUserId('7');
  expect(store.allUserWorldWallList.has('7')).toBe(false);
});
