import { expect, test, vi } from 'vitest';
import { goToTomorrow } from '../../../service/testing/tomorrow';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { RefreshState } from '../paging/PagedList';

freshWorlds();

test('A bet is paid once, listed until the draw, and then has a result', async () => {
  goToTomorrow(service, 4);
  const client = await openClient();
  await client.signIn('10001');
  const { animalsGameApi } = await import('../../api/animalsGameApi');
  const { animalGameRecordStore, animalGameHistoryStore, animalGameDailyStore } = client.stores;
  const { userdiamonds, surplus_total } = await animalsGameApi.getAnimalsGameDetail();

  await animalsGameApi.oneKeybet({ note_detail_arr: ['11111', '11111'] });
  await expect(animalsGameApi.bet({ note_detail: '12346' })).rejects.toMatchObject({ status: 400 });
  const after = await animalsGameApi.getAnimalsGameDetail();
  expect([after.userdiamonds, after.surplus_total]).toEqual([userdiamonds - 200, Number(surplus_total) - 2]);

  await animalGameRecordStore.getGameRecordList(RefreshState.FirstLoad);
  expect(animalGameRecordStore.bets.list.map(({ note_detail }) => note_detail)).toEqual(['11111', '11111']);
  expect(animalGameRecordStore.costMoney).toBe(200);

  service.control.clock({ by: 24 * 3600 * 1000 });
  await animalGameHistoryStore.draws.load();
  const [draw] = animalGameHistoryStore.draws.list;
  expect(draw).toMatchObject({ add_time: animalGameRecordStore.currentPageTime, hare_fees: 200 });
  await animalGameDailyStore.bets.loadFor(draw.id);
  const hits = [...draw.win_string].filter((digit) => digit === '1').length;
  expect(animalGameDailyStore.bets.list[0].prize).toBe([0, 4, 3, 2, 1, -1][hits]);
});

test.each([
  ['answer', 'Your 2 bets went through. You paid once: 200 diamonds.'],
  ['request', "Your 2 bets didn't go through, and nothing was paid."],
] as const)('a bet whose %s was lost is found after its draw, too', async (lost, text) => {
  goToTomorrow(service, 4);
  const client = await openClient();
  await client.signIn('10001');
  const { spend } = await import('../../services/spending/spend');
  const { bets } = await import('../../services/spending/games');
  const toasts = () => client.seen.filter(([what]) => what === 'toast').map(([, words]) => words);

  if (lost === 'answer') client.lostAnswer('POST /guess/batch_dobets');
  else client.lostRequest('POST /guess/batch_dobets');
  for (const delay of [1, 1000]) service.control.faults({ path: '/guess/betsRecord', delay });
  const betting = spend(bets, ['11111', '22222'], 200);
  await vi.waitFor(() => expect(toasts().at(-1)).toMatch(/^No answer/));
  service.control.clock({ by: 24 * 3600 * 1000 });

  expect(await betting).toMatchObject({ paid: lost === 'answer' });
  expect(toasts().at(-1)).toBe(text);
});
