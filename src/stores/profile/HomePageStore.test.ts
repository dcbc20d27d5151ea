import { expect, test } from 'vitest';
import { liked, type WorldWallPost } from '../../models/worldWall';
import { HomePageStore } from './HomePageStore';

const post = (id: string) =>
  ({ id, user_like_num: 0, like_num: 4, like_people_num: 2, diamond_reward: 40 }) as WorldWallPost;

test("the first of a reader's likes adds a person, and every like its diamonds", () => {
  const store = new HomePageStore();
  store.entry('7').insert(post('a'));
  store.change('7', 'a', liked(3, 30));
  store.change('7', 'a', liked(2, 20));
  store.change('8', 'a', liked(1, 10)); // no page of that member was open
  expect(store.entry('7').list).toMatchObject([
    { user_like_num: 5, like_num: 9, like_people_num: 3, diamond_reward: 90 },
  ]);
});

test('posts stay as long as a page shows their author', () => {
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
