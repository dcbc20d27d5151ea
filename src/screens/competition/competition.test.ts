import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { Device } from '../../../service/testing/device';
import type { Options } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { Flag } from '../../core/enums';
import { CompetitionStatus } from '../../models/competition';
import type { Payload } from '../../models/payload';
import { AvatarFrame } from '../../models/user';
import type { Film } from '../../platform/film/types';
import { RefreshState } from '../../stores/paging/PagedList';

const leo = '10001';
const { HeaderRefreshing, NoMoreData } = RefreshState;

freshWorlds();

/** Signs `member` in and loads the ranking. */
async function openRanking(
  member: string,
  answers: ('confirm' | 'cancel')[] = [],
  pages: Options['pages'] = {},
) {
  const client = await openClient({ answers, pages });
  await client.signIn(member);
  const { worldActivityStore: store, selfStore } = client.stores;
  await vi.waitFor(() => {
    store.getCompetitionInfo(false);
    expect(store.competitionInfo).not.toBeNull();
  });
  const competition = store.competitionInfo!.id;
  const load = () => store.getCompetitionRankingList(HeaderRefreshing, competition);
  await load();
  const { giveLikes } = await import('./giveLikes'); // each client has its own modules
  return { client, store, selfStore, competition, load, giveLikes };
}

test('likes are paid once, after a question; private likes are counted, but do not change the ranking', async () => {
  const { client, store, selfStore, load, giveLikes } = await openRanking(leo, [
    'cancel',
    'confirm',
    'confirm',
    'confirm',
  ]);
  expect(store).toMatchObject({ refreshState: NoMoreData, showList: { length: 7 }, myRankInfo: null });
  const [first, second] = store.result;
  const diamonds = selfStore.userDiamond!;

  expect(await giveLikes(second.submit_id, 10, true)).toBe(false); // the member cancels the purchase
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

test('in the list of all entries, likes move an entry past those that it has overtaken', async () => {
  const { client, store, competition, giveLikes } = await openRanking(leo, ['confirm']);
  const { worldActivityAllStore: all } = client.stores;
  await all.getCompetitionSubList(HeaderRefreshing, competition);
  const last = store.result.at(-1)!.submit_id;
  await giveLikes(last, 10, false);
  await all.updateThisDiamonds(last, 10);
  const shown = all.result.list;
  await all.getCompetitionSubList(HeaderRefreshing, competition);
  expect(shown).toEqual(all.result.list);
});

test('the name of a member who hides a like is visible to the author of the entry only', async () => {
  const { client, store, giveLikes } = await openRanking(leo, ['confirm']);
  const { submit_id, user: author } = store.result[0];
  const { worldActivityDetailStore: entry } = client.stores;
  await entry.result.loadFor(submit_id);
  await giveLikes(submit_id, 99, false);
  entry.updateThisDiamonds(submit_id, 99);
  await vi.waitFor(() => expect(entry.result.list[0]?.user.id).toBe(leo));
  const { competitionApi } = await import('../../api/competitionApi');
  await competitionApi.hideUserIdentity(submit_id);
  entry.setHidden(leo);
  expect(entry.result.list.filter(({ mask_flag }) => mask_flag === Flag.yes)).toHaveLength(1);

  const firstLiker = async (reader: string) => {
    const device = await Device.signIn(service, reader);
    const path = `/competition/submit/${submit_id}?show=info,like_ranking&pos=0&limit=10`;
    const { like_ranking }: Payload = (await device.call('GET', path)).body;
    return like_ranking.list[0];
  };
  expect(await firstLiker('10030')).toEqual({
    ranking: 1,
    like_num: 99,
    mask_flag: 1,
    user: { id: null, nickname: '', avatar: '' },
  });
  expect(await firstLiker(author!.id)).toMatchObject({ mask_flag: 1, user: { id: leo } });
});

test("likes from others reach the ranking and the member's own place, once", async () => {
  const { store } = await openRanking('10003'); // this member has entered a video
  const { submit_id, like_num } = store.myRankInfo!;
  const likes = () => [store.myRankInfo, store.result.find((row) => row.submit_id === submit_id)];
  const fan = await Device.signIn(service, leo);
  await fan.call('POST', '/competition/like', { submit_id, like_num: 5, private_flag: 1 });
  const more = { like_num: like_num + 5 };
  await vi.waitFor(() => expect(likes()).toMatchObject([more, more]));
});

test('a frame is no longer for sale when its time is over, though its banner stays', async () => {
  const { client, store } = await openRanking(leo);
  const { appStore } = client.stores;
  await appStore.updateBackendConifgWithApi();
  expect(appStore.frameOffer(AvatarFrame.Christmas2019)).toBeDefined();
  service.control.clock({ at: store.end_time! * 1000 });
  await store.checkClock();
  expect(appStore.frameOffer(AvatarFrame.Christmas2019)).toBeUndefined();
});

test('a video is entered when the member sends it; after a cancelled preview another one can be chosen', async () => {
  const decisions: (Film | 'another' | undefined)[] = [];
  const preview = vi.fn(() => decisions.shift());
  const { client, competition } = await openRanking('10002', Array(4).fill('confirm'), {
    VideoPreview: preview,
  });
  const { picks } = await import('../../platform/mediaPicker/index.node');
  const { enterCompetition } = await import('./enterCompetition');
  const poster = Buffer.alloc(32);
  poster.write('PNG', 1, 'latin1');
  poster.writeUInt32BE(90, 16);
  poster.writeUInt32BE(160, 20);
  const films = [1, 2, 3, 4].map((i): Film => {
    const film: Film = [join(client.folder, `${i}.mp4`), join(client.folder, `${i}.png`), 40_000];
    writeFileSync(film[0], 'film');
    writeFileSync(film[1], poster);
    picks.push({ pictures: [], video: film });
    return film;
  });
  decisions.push(undefined, 'another', films[2]);
  const onEntered = vi.fn();

  await enterCompetition(competition, onEntered); // the member cancels the preview
  expect(onEntered).not.toHaveBeenCalled();
  const { uploadApi } = await import('../../api/uploadApi');
  const sent = vi.spyOn(uploadApi, 'uploadUcloudFile');
  service.control.faults({ path: '/competition/submit', method: 'POST', status: 500 });
  await enterCompetition(competition, onEntered);
  expect(onEntered).toHaveBeenCalledOnce();
  service.control.review({ approved: true, kind: 'entry' });
  expect(sent).toHaveBeenCalledTimes(2); // video and poster once each, though the entry was submitted twice
  const { list } = await (await import('../../api/competitionApi')).competitionApi.getCompetitionRanking(
    competition,
    0,
    100,
  );
  expect(list.find(({ user }) => user?.id === '10002')?.submit_id).toBe(onEntered.mock.calls[0][0]);

  preview.mockImplementationOnce(() => {
    client.moveOn();
    return films[3];
  });
  await enterCompetition(competition, onEntered);
  expect(onEntered).toHaveBeenCalledOnce(); // not called again, because another page is in front

  const left = () => films.flatMap((film) => film.slice(0, 2).map(String)).filter(existsSync);
  await vi.waitFor(() => expect(left()).toEqual([]));
});

test('after the end the first place has to be defended, and a new leader restarts the countdown', async () => {
  const { store, giveLikes } = await openRanking(leo, ['confirm', 'confirm']);
  const [first, second] = store.result;
  const leads = (submit_id: unknown) => vi.waitFor(() => expect(store.masterInfo?.submit_id).toBe(submit_id));

  service.control.clock({ at: store.end_time! * 1000 });
  await leads(first.submit_id);
  service.control.clock({ by: 400_000 });
  expect(await giveLikes(second.submit_id, 99, false)).toBe(true);
  await leads(second.submit_id);
  service.control.clock({ by: 400_000 });
  await store.checkClock();
  expect(store.masterInfo!.end_time * 1000 - store.now()).toBeGreaterThan(190_000);
  expect(store.masterInfo!.end_time * 1000 - store.now()).toBeLessThan(201_000);
  service.control.clock({ by: 201_000 });
  await vi.waitFor(() => expect(store).toMatchObject({ isCompetitionEnd: -1, masterInfo: null }));
  expect(await giveLikes(first.submit_id, 10, false)).toBe(false);
});

test('a phone that missed the end of the competition notices it when a like is refused', async () => {
  const { store, giveLikes } = await openRanking(leo, ['confirm']);
  service.control.sockets(leo, 'refuse');
  service.control.sockets(leo, 'cut');
  service.control.clock({ at: store.end_time! * 1000 });
  service.control.clock({ by: 601_000 });
  expect(store.isCompetitionEnd).toBe(CompetitionStatus.Open);
  expect(await giveLikes(store.result[0].submit_id, 10, false)).toBe(false);
  await vi.waitFor(() => expect(store.isCompetitionEnd).toBe(CompetitionStatus.Over));
  store.getCompetitionInfo(false); // the page calls this when it comes to the front again
  expect(store.isCompetitionEnd).toBe(CompetitionStatus.Over);
});

test('a new competition replaces the previous one on the open page', async () => {
  const { store } = await openRanking('10003'); // this member has entered a video
  expect(store.my_submit_status).toBe(2);
  const world_competition = { id: 'next', status: 1, end_time: store.end_time! + 9, description: 'Cats' };
  const data = { type: 13, content: { world_competition }, server_time: Date.now() / 1000 };
  service.control.event({ event: 'online_broadcast', data, raw: true });
  await vi.waitFor(() => expect(store.competitionInfo).toMatchObject(world_competition));
  expect(store.my_submit_status).toBe(0);
});
