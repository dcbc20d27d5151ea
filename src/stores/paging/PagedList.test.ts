import { beforeEach, expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { PagedList, type PageRequest, RefreshState } from './PagedList';

const { FirstLoad, FooterRefreshing, HeaderRefreshing, Failure, Idle, NoMoreData, PreLoad } = RefreshState;
type Row = { id: number };
type Answer = { list: Row[]; total?: number };

/** A list whose requests the test answers, at any time and in any order. */
function slowList(options = {}) {
  const asked: (PageRequest<string | undefined> & {
    answer: (...ids: number[]) => void;
    fail: () => void;
  })[] = [];
  const paged = new PagedList<Row, Answer, string | undefined>({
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

test('an unchanged row stays the same object after a reload: it is not rendered again', async () => {
  const { paged, asked, ids } = slowList({ keyOf: ({ id }: Row) => id });
  paged.load(FirstLoad);
  asked.at(-1)!.answer(1, 2);
  await settle();
  const [one] = paged.list;
  paged.load(HeaderRefreshing);
  asked.at(-1)!.answer(6, 1);
  await settle();
  expect(ids()).toEqual([6, 1]);
  expect(paged.list[1]).toBe(one);
});

test('a pull replaces the list, and the response to an earlier load is dropped', async () => {
  const { paged, asked, ids } = slowList();
  paged.load(FirstLoad);
  asked[0].answer(1, 2);
  await settle();
  paged.load(FooterRefreshing);
  paged.load(HeaderRefreshing);
  paged.load(FooterRefreshing); // requests nothing while the pull replaces the list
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

test('after a failed pull, trying again replaces the rows', async () => {
  const { paged, asked, ids } = slowList();
  paged.load(FirstLoad);
  asked[0].answer(1, 2);
  await settle();
  paged.load(HeaderRefreshing);
  asked[1].fail();
  await settle();
  expect([ids(), paged.refreshState]).toEqual([[1, 2], Failure]);
  paged.load(FooterRefreshing);
  asked[2].answer(7, 8);
  await settle();
  expect([ids(), paged.pos]).toEqual([[7, 8], 2]);
});

test('a page that was requested before a local change neither undoes it nor leaves a row out', async () => {
  const { paged, asked, ids } = slowList({ keyOf: (row: Row) => row.id });
  paged.load(PreLoad);
  paged.insert({ id: 9 });
  asked[0].answer(1, 2); // a response written before row 9 existed
  await settle();
  asked[1].answer(9, 1);
  await settle();
  expect([ids(), paged.refreshState]).toEqual([[9, 1], Idle]);

  paged.load(FooterRefreshing);
  paged.remove(({ id }) => id === 9);
  asked[2].answer(3, 4); // the rows that followed 9, 1 and 2 before 9 was removed
  await settle();
  expect(asked[3].pos).toBe(1);
  paged.update((row) => row); // removes no row: the requested page still fits
  asked[3].answer(2, 3);
  await settle();
  expect([ids(), asked.length]).toEqual([[1, 2, 3], 4]);

  paged.load(FirstLoad);
  paged.update((row) => (row.id === 5 ? { ...row } : row)); // the response has row 5 from before this change
  asked[4].answer(5);
  await settle();
  expect(asked.length).toBe(6);
});

test('another subject empties the list and drops responses to the earlier one', async () => {
  const { paged, asked, ids } = slowList();
  paged.loadFor('sun');
  asked[0].answer(1, 2);
  await settle();
  paged.loadFor('sun');
  expect(ids()).toEqual([1, 2]);
  paged.loadFor('sunday');
  expect([ids(), paged.head]).toEqual([[], undefined]);
  asked[1].answer(3, 4);
  asked[2].fail();
  await settle();
  paged.load(FooterRefreshing);
  expect(asked.map(({ subject, pos }) => [subject, pos])).toEqual([
    ['sun', 0],
    ['sun', 0],
    ['sunday', 0],
    ['sunday', 0],
  ]);
  expect(ids()).toEqual([]);
});

test('a list whose last row was removed loads the next page, or shows that there is nothing', async () => {
  const { paged, asked, ids } = slowList();
  paged.load(FirstLoad);
  asked[0].answer(1, 2);
  await settle();
  paged.remove(() => true);
  asked[1].answer(3, 4);
  await settle();
  expect(ids()).toEqual([3, 4]);
  paged.removeAll();
  expect([ids(), paged.refreshState]).toEqual([[], NoMoreData]);
});

test('stored rows are shown until the first page has come', async () => {
  const { paged, asked, ids } = slowList();
  paged.setRefreshState(FirstLoad);
  paged.preview([{ id: 1 }]);
  paged.load(FirstLoad);
  expect(ids()).toEqual([1]);
  asked[0].answer(2, 3);
  await settle();
  expect(ids()).toEqual([2, 3]);
});

test('rows and responses of one member never reach the list of the next', async () => {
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

test('catching up adds all new rows at the top, loses no row and brings no removed one back', async () => {
  const { paged, asked, ids } = slowList({ keyOf: (row: Row) => row.id });
  paged.load(FirstLoad);
  paged.catchUp(); // the first page, requested before, may lack the new row
  await settle();
  asked[0].answer(2, 1);
  await settle();
  asked[1].answer(3, 2);
  await settle();
  expect(ids()).toEqual([3, 2]);

  paged.load(FooterRefreshing);
  asked[2].answer(1, 0);
  await settle();
  paged.catchUp();
  await settle();
  asked[3].answer(7, 6);
  await settle();
  asked[4].answer(5, 4);
  await settle();
  paged.remove(({ id }) => id === 2);
  asked[5].answer(3, 2);
  await settle();
  expect([ids(), asked.slice(3).map(({ pos }) => pos)]).toEqual([
    [7, 6, 5, 4, 3, 1, 0],
    [0, 2, 4],
  ]);

  paged.catchUp();
  await settle();
  paged.removeAll();
  asked[6].answer(8, 7);
  await settle();
  expect(ids()).toEqual([]);
});

test('catching up shows what changed at the top, and keeps what lies below and what the app did meanwhile', async () => {
  const { paged, asked, ids } = slowList({ keyOf: (row: Row) => row.id });
  for (const page of [
    [4, 3],
    [2, 1],
  ]) {
    paged.load(page[0] === 4 ? FirstLoad : FooterRefreshing);
    asked.at(-1)!.answer(...page);
    await settle();
  }
  const kept = paged.list[0];
  paged.catchUp();
  await settle();
  paged.insert({ id: 9 });
  asked.at(-1)!.answer(4, 2); // 3 is gone
  await settle();
  expect([ids(), paged.list[1] === kept]).toEqual([[9, 4, 2, 1], true]);

  paged.load(FooterRefreshing);
  expect(asked.at(-1)!.pos).toBe(3); // the service has 4, 2 and 1 before it
  asked.at(-1)!.answer(0);
  await settle();

  const outcome = paged.catchUp();
  await settle();
  asked.at(-1)!.fail();
  expect([await outcome, ids()]).toEqual([false, [9, 4, 2, 1, 0]]);
});

test.each<[string, Row[], Row[], Row[]]>([
  ['the only row is gone', [{ id: 1 }], [], []],
  ['the first row has come', [], [{ id: 1 }], [{ id: 1 }]],
  [
    'two rows are equal',
    [{ id: 1 }, { id: 1 }],
    [{ id: 2 }, { id: 1 }, { id: 1 }],
    [{ id: 2 }, { id: 1 }, { id: 1 }],
  ],
])('a list whose rows have no keys catches up when %s', async (_, before, now, shown) => {
  let list = before;
  const paged = new PagedList<Row>({ load: async () => ({ list }), firstMayBeShort: true });
  await paged.load();
  list = now;
  await paged.catchUp();
  expect(paged.list).toEqual(shown);
});

test('the next page leaves no row out and repeats none after rows were inserted or removed', async () => {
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
