import { beforeEach, expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { RefreshState } from './PagedList';
import { recordList } from './recordList';

beforeEach(() => {
  Object.assign(createStores(), { selfStore: { userInfo: { id: '1' } } });
});

// Each letter is the time of a record. Two equal records lie across the end of the first page.
const old = [...'zyxwwvutssrqponmlkjihgfedc'];

test.each([
  ['nothing', ''],
  ['three records', '}|{'],
  ['one that equals the newest', 'z'],
  ['more than a page', '{{{{{{{{{{{{{'],
  ['many pages', '~}|{'.repeat(9)],
])('each record is one row, though %s came between two pages', async (_, news) => {
  let records = old;
  const list = recordList<string>(
    async (pos, limit) => ({ list: records.slice(pos, pos + limit) }),
    (time) => [time],
  );
  await list.load();
  records = [...news, ...old];
  while (list.refreshState === RefreshState.Idle) await list.load(RefreshState.FooterRefreshing);
  expect(list.list.join('')).toBe(old.join(''));
});
