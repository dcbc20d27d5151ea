import { beforeEach, expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { PagedList, type PageRequest, RefreshState } from './PagedList';

const { FirstLoad, FooterRefreshing, HeaderRefreshing, Failure, Idle, NoMoreData, PreLoad } = RefreshState;
type Row = { id: number };
type Answer = { list: Row[]; total?: number };

/** A service whose answers a test gives when it likes. */
function slowList(options = {}) {
  const asked: (PageRequest & { answer: (...ids: number[]) => void; fail: () => void })[] = [];
  const paged = new PagedList<Row, Answer>({
    limit: 2,
    atLeast: { [HeaderRefreshing]: 0 },
    load: (request) =>
      new Promise((resolve, reject) => {
        asked.push({
          ...request,
          answer: (...ids) => resolve({ list: ids.map((id) => ({ id })), total: 5 }),
          fail: () => reject(new Error('lost')),
        });
      }),
    ...options,
  });
  return { paged, asked, ids: () => paged.list.map(({ id }) => id) };
}

const settle = () => new Promise((done) => setTimeout(done));

beforeEach(() => {
  Object.assign(createStores(), { selfStore: { userInfo: { id: '1' } } });
});

test('the first page replaces, later ones append, until the service has no more', async () => {
  const { paged, asked, ids } = slowList();
  const states: RefreshState[] = [];
  for (const page of [[1, 2], [3, 4], [5]]) {
    paged.load(states.length ? FooterRefreshing : FirstLoad);
    asked.at(-1)!.answer(...page);
    await settle();
    states.push(paged.refreshState);
  }
  expect([ids(), states]).toEqual([
    [1, 2, 3, 4, 5],
    [Idle, Idle, NoMoreData],
  ]);
  expect(asked.map(({ pos }) => pos)).toEqual([0, 2, 4]);

  paged.load(HeaderRefreshing);
  asked.at(-1)!.answer(6, 1);
  await settle();
  expect(ids()).toEqual([6, 1]);
});

test('a pull overtakes the page under way, whichever answer comes first', async () => {
  const { paged, asked, ids } = slowList();
  paged.load(FirstLoad);
  asked[0].answer(1, 2);
  await settle();
  paged.load(FooterRefreshing);
  paged.load(HeaderRefreshing);
  paged.load(FooterRefreshing); // the list's end is in sight, but its top is being replaced
  asked[2].answer(7, 8);
  await settle();
  asked[1].answer(3, 4);
  await settle();
  expect([ids(), paged.refreshState, asked.length]).toEqual([[7, 8], Idle, 3]);
});

test('after a failure, trying again asks for the same page', async () => {
  const { paged, asked, ids } = slowList();
  paged.load(FirstLoad);
  asked[0].fail();
  await settle();
  expect(paged.refreshState).toBe(Failure);

  paged.load(FooterRefreshing);
  asked[1].answer(1, 2);
  await settle();
  paged.load(FooterRefreshing);
  asked[2].fail();
  await settle();
  paged.load(FooterRefreshing);
  asked[3].answer(3, 4);
  await settle();
  expect(asked.map(({ pos, first }) => [pos, first])).toEqual([
    [0, true],
    [0, true],
    [2, false],
    [2, false],
  ]);
  expect(ids()).toEqual([1, 2, 3, 4]);
});

test('nothing of one member reaches the list of the next', async () => {
  const { paged, asked, ids } = slowList();
  paged.load(FirstLoad);
  createStores().selfStore.userInfo = { id: '2' } as never;
  asked[0].answer(1, 2);
  await settle();
  paged.load(FirstLoad);
  paged.clear();
  asked[1].answer(3, 4);
  await settle();
  expect([ids(), paged.refreshState]).toEqual([[], Idle]);

  paged.load(FirstLoad);
  asked[2].answer(5, 6);
  await settle();
  createStores().selfStore.userInfo = { id: '3' } as never;
  paged.load(PreLoad);
  expect(ids()).toEqual([]);
});

test('no row is left out after others came live or went away, and none shows twice', async () => {
  const { paged, asked, ids } = slowList({ keyOf: (row: Row) => row.id });
  paged.load(PreLoad);
  asked[0].answer(1, 2);
  await settle();
  paged.load(PreLoad);
  paged.insert({ id: 9 });
  paged.insert({ id: 8 });
  paged.remove(({ id }) => id === 1);
  paged.load(FooterRefreshing);
  expect(asked.map(({ pos }) => pos)).toEqual([0, 1]);
  asked[1].answer(2, 3);
  await settle();
  expect(ids()).toEqual([8, 9, 2, 3]);
});
