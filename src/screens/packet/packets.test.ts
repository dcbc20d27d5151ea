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

async function sendWorldPacket(id: string): Promise<ChatOf<ChatContentType.Packet>> {
  const { clubApi } = await import('../../api/clubApi');
  service.control.change(id, { diamond: 20_000 });
  await a.signIn(id);
  const body = { type: PackType.World, total_money: 1000, user_num: 5, memo: 'x', message_no: id } as const;
  const { id: packId } = await clubApi.sendClubPacket(body);
  return { sender: id, type: ChatType.World, content: { packId, type: PackType.World } } as Awaited<
    ReturnType<typeof sendWorldPacket>
  >;
}

test('a packet of the world channel opens once and then shows the shares; after its time it is shown as expired', async () => {
  const { openPacket } = await import('../chat/openPacket');
  const { takePacket } = await import('./takePacket');
  const chat = await sendWorldPacket('10002');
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

test('a share whose response got lost is still shown and credited', async () => {
  const { takePacket } = await import('./takePacket');
  const { content, sender: senderId } = await sendWorldPacket('10002');
  await a.nextMember('10001');
  const before = Number(a.stores.selfStore.userInfo!.ticket);
  a.lostAnswer('PUT /clubs/packet/*');
  await takePacket({ ...content, senderId, hasReceivedOver: false, hasOutTime: false }, () => {});
  await expect.poll(() => a.seen.at(-1)).toMatchObject(['open', 'PacketDetail', {}]);
  await expect.poll(() => a.stores.selfStore.userInfo!.ticket).toBeGreaterThan(before);
  expect(a.seen.filter(([what]) => what === 'toast')).toEqual([]);
});
