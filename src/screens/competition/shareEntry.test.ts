import { expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { shareTexts } from './shareEntry';

const contest = '我正在争夺圣诞人气TOP1赢年度大奖！';

test.each([
  ['the first place', { ranking: 1, like_num: 9, max_like_num: 9 }, /^终于排名第一/, /暂时排名第一/],
  ['one like behind', { ranking: 2, like_num: 8, max_like_num: 9 }, /^我离第1名还差一个赞/, /还差一个赞/],
  ['99 behind', { ranking: 3, like_num: 1, max_like_num: 100 }, /^我离第1名就差99个赞/, /就差99个赞/],
  ['100 behind', { ranking: 3, like_num: 0, max_like_num: 100 }, /就差几个赞/, /就差几个赞/],
  ['as many likes, but not first', { ranking: 2, like_num: 9, max_like_num: 9 }, /就差几个赞/, /就差几个赞/],
])('the share texts of an entry: %s', (_, entry, inChat, onTimeline) => {
  speak('zh');
  expect(shareTexts(entry, 'chat')).toEqual({ title: contest, description: expect.stringMatching(inChat) });
  const { title, description } = shareTexts(entry, 'timeline');
  expect(title).toMatch(onTimeline);
  expect(description).toBe(title);
});
