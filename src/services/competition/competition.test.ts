import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Service, startService } from '../../../service/service';
import { newClient } from '../../../tests/client';
import { Flag } from '../../core/enums';
import { RefreshState } from '../../stores/paging/PagedList';

const leo = '10001';
const { HeaderRefreshing, NoMoreData } = RefreshState;

let service: Service;
beforeEach(async () => {
  service = await startService({ port: 0, quiet: true });
});
afterEach(() => service.stop());

/** A member who looks at the ranking. */
async function look(member: string, answers: ('confirm' | 'cancel')[] = []) {
  const client = await newClient(service, { answers });
  await client.signIn(member);
  const { worldActivityStore: store, selfStore } = client.stores;
  await vi.waitFor(() => {
    store.getCompetitionInfo(false);
    expect(store.competitionInfo).not.toBeNull();
  });
  const competition = store.competitionInfo!.id;
  const load = () => store.getCompetitionRankingList(HeaderRefreshing, competition);
  await load();
  const { giveLikes } = await import('./giveLikes'); // this client's
  return { client, store, selfStore, competition, load, giveLikes };
}

test('likes are paid once, after the question; private ones count, but move nobody up', async () => {
  const { client, store, selfStore, load, giveLikes } = await look(leo, [
    'cancel',
    'confirm',
    'confirm',
    'confirm',
  ]);
  expect(store).toMatchObject({ refreshState: NoMoreData, showList: { length: 7 }, myRankInfo: null });
  const [first, second] = store.result;
  const diamonds = selfStore.userDiamond!;

  expect(await giveLikes(second.submit_id, 10, true)).toBe(false); // "cancel"
  expect(await giveLikes(second.submit_id, 10, true)).toBe(true);
  expect(selfStore.userDiamond).toBe(diamonds - 100);
  await load();
  expect(store.result.slice(0, 2)).toMatchObject([
    { submit_id: first.submit_id },
    { submit_id: second.submit_id, like_num: second.like_num + 10 },
  ]);

  expect(await giveLikes(second.submit_id, 10, false)).toBe(true);
  await load();
  expect(store.result[0].submit_id).toBe(second.submit_id);
  expect(selfStore.userDiamond).toBe(diamonds - 200);

  expect(await giveLikes(second.submit_id, 1_000_000, false)).toBe(false);
  expect(selfStore.userDiamond).toBe(diamonds - 200);
  expect(client.seen.at(-1)).toEqual(expect.arrayContaining(['show', 'purchase']));
});

test('a member hides among those who like an entry', async () => {
  const { client, store, giveLikes } = await look(leo, ['confirm']);
  const { submit_id } = store.result[0];
  await giveLikes(submit_id, 99, false);
  const { worldActivityDetailStore: entry } = client.stores;
  entry.open(submit_id);
  await vi.waitFor(() => expect(entry.result.list[0]?.user.id).toBe(leo));
  const { competitionApi } = await import('../../api/competitionApi');
  await competitionApi.hideUserIdentity(submit_id);
  entry.setHidden(leo);
  expect(entry.result.list.filter(({ mask_flag }) => mask_flag === Flag.yes)).toHaveLength(1);
});
