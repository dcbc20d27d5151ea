import { beforeEach, expect, test } from 'vitest';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import type { ChatOf } from '../../models/chat/Chat';
import { type ChatContentType, ChatType, PackType } from '../../models/chat/enums';

freshWorlds();
let a: Client;
beforeEach(async () => {
  a = await openClient();
});

test('a packet of the world is opened once; then it shows who has a share, and later that it is too late', async () => {
  const { openPacket } = await import('../chat/openPacket');
  const { takePacket } = await import('./takePacket');
  const { clubApi } = await import('../../api/clubApi');
  const sent = async (id: string) => {
    await a.signIn(id);
    const { id: packId } = await clubApi.sendClubPacket({
      type: PackType.World,
      total_money: 1000,
      user_num: 5,
      memo: 'x',
      message_no: id,
    });
    return {
      sender: id,
      type: ChatType.World,
      content: { packId, type: PackType.World },
    } as ChatOf<ChatContentType.Packet>;
  };
  service.control.change('10002', { diamond: 20_000 });
  const chat = await sent('10002');
  await a.nextMember('10001');
  const open = async () => {
    await openPacket(chat, {});
    return a.seen.at(-1);
  };

  const shown = await open();
  expect(shown).toMatchObject(['show', 'openPacket', { hasOutTime: false, redPacketExpireTime: 600 }]);
  const before = Number(a.stores.selfStore.userInfo!.ticket);
  await takePacket(shown![2] as Parameters<typeof takePacket>[0], () => {});
  await expect.poll(() => a.stores.selfStore.userInfo!.ticket).toBeGreaterThan(before);
  await expect
    .poll(() => a.seen.at(-1))
    .toMatchObject(['open', 'PacketDetail', { redPacketShareFlag: true }]);

  await a.nextMember('10003');
  service.control.clock({ by: 601_000 });
  expect(await open()).toMatchObject(['show', 'openPacket', { hasOutTime: true, redPacketExpireTime: 600 }]);
});
