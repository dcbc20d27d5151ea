import { expect, test, vi } from 'vitest';
import { PackType } from '../src/models/chat/enums';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';

freshWorlds();

test.each([1, 10])(
  'at %i diamonds a yuan, the service takes the price that the app shows',
  async (diamondsPerYuan) => {
    service.control.settings({ diamondsPerYuan });
    const { signIn, stores } = await openClient();
    await signIn(leo);
    await stores.appStore.updateBackendConifgWithApi();
    await vi.waitFor(() => expect(stores.selfStore.allClubList).not.toEqual([]));
    const { yuanAsDiamonds } = await import('../src/services/wallet/amounts');
    const { sendPacket } = await import('../src/screens/packet/sendPacket');
    service.control.change(leo, { diamond: 2000 });

    const params = { type: PackType.Reward, clubId: stores.selfStore.allClubList[0].id } as const;
    await sendPacket({ params, money: '50', count: '2', remark: '', punished: 1 }, () => {});
    expect(service.control.change(leo, {}).diamond).toBe(2000 - Number(yuanAsDiamonds(50)));
  },
);

test.each([
  ['the owner', leo, '1,800 diamonds a day for 9 members'],
  ['a secretary', '10003', '1,800 diamonds a day for 9 members\nThe club owner pays'],
])('%s of a club reads what all its daily red packets cost together', async (_, id, text) => {
  const { signIn, stores } = await openClient();
  await signIn(id);
  await stores.appStore.updateBackendConifgWithApi();
  await stores.selfStore.waitForClubs();
  const { dailyCost } = await import('../src/services/club/dailyCost');
  const { id: clubId } = service.control.clubs().find(({ owner }) => owner === leo)!;
  expect(dailyCost(stores.selfStore.allClubList.find((club) => club.id === clubId)!)).toBe(text);
});
