import { expect, test, vi } from 'vitest';
import { PackType } from '../src/models/chat';
import type { Payload } from '../src/models/payload';
import { freshWorlds, service } from '../tests/world';
import { Device } from './testing/device';
import { dateOf, momentOf } from './zone';

const [leo, yueran, grace, stranger] = ['10001', '10002', '10003', '10030'];

freshWorlds();

test('a club gets a task and a packet every day, and pays its secretaries once a month', async () => {
  const devices = await Promise.all([leo, yueran, grace].map((id) => Device.signIn(service, id)));
  const [owner, member, secretary] = devices;
  service.control.change(leo, { diamond: 100_000 });
  const club = ((await owner.call('GET', '/users/clubs')).body.found_list as Payload[])[0].id;
  const set = (fields: object) => owner.call('PUT', `/clubs/assi_config/${club}`, fields);
  const { now } = service.control.clock({});
  const [year, month] = dateOf(now);
  const evening = (day: number, months = 0) =>
    service.control.clock({ at: momentOf(year, month + months + 1, day, 18, 30) });
  evening(10);
  await set({ day: 20, packet_amount: 600 });

  const notices: Payload[] = [];
  const packets: Payload[] = [];
  await secretary.connect({
    club_system_message: ({ club_id, message }: Payload) => club_id === club && notices.push(message),
    group_packet: ({ club_id, packet }: Payload) => club_id === club && packets.push(packet),
  });
  const open = async (device: Device) =>
    (await device.call('PUT', `/clubs/packet/${packets.at(-1)!.id}`)).body.error_message;

  evening(20);
  await vi.waitFor(() => expect(packets).toHaveLength(2));
  const types = () => packets.map(({ type, total_money }) => [type, total_money]);
  expect(types()).toEqual([
    [PackType.Everyday, 9 * 20],
    [PackType.Secretary, 600],
  ]);
  expect(await open(member)).toBe('Not a secretary');
  expect(await open(secretary)).toBeUndefined();
  const received = async () =>
    Number((await member.call('GET', `/clubs/info?club_id=${club}`)).body.total_receive_money);
  const before = await received();
  await member.call('PUT', `/clubs/packet/${packets[0].id}`);
  expect(await received()).toBe(before + 20);
  expect(notices.map(({ type }) => type)).toEqual([10]);
  expect(notices[0].content.task.content).toEqual(expect.any(String));

  // In a shorter month, the payday 31 means the last day. `flag_task`: no pay for a month without a party.
  await set({ day: 31, flag_task: 1 });
  evening(0, 1);
  await vi.waitFor(() => expect(notices.map(({ type }) => type)).toEqual([10, 10, 25]));
  expect(types()).toHaveLength(3);
});

test('a club that its owner cannot pay for is frozen, until he can', async () => {
  const owner = await Device.signIn(service, leo);
  const own = async () => ((await owner.call('GET', '/users/clubs')).body.found_list as Payload[])[0];
  const { id } = await own();
  const { now } = service.control.clock({});
  const [year, month, day] = dateOf(now);
  service.control.clock({ at: momentOf(year, month, day, 23, 30) }); // each day's packet is due by then
  const frozenAfter = async (days: number, diamond: number) => {
    service.control.change(leo, { diamond });
    for (let day = 0; day < days; day++) service.control.clock({ by: 86_400_000 });
    return Boolean((await own()).flag_freeze);
  };
  expect([await frozenAfter(2, 0), await frozenAfter(1, 0), await frozenAfter(1, 100_000)]).toEqual([
    false,
    true,
    false,
  ]);

  service.control.club(id, { flag_freeze: 1 }); // frozen by the staff, not because of unpaid packets
  expect(await frozenAfter(1, 100_000)).toBe(true);
});

test("members answer or skip today's task only, and none while the club is frozen", async () => {
  const member = await Device.signIn(service, yueran);
  const { id: club } = service.control.clubs().find(({ owner }) => owner === leo)!;
  const { task } = (await member.call('GET', `/club_task?club_id=${club}`)).body as Payload;
  const send = async (path: string, sent: object) =>
    (await member.call('POST', path, { ...sent, task_id: task.id })).body.error_message;
  const answer = () =>
    send('/club_task/nofile', { content: { target: club }, url: 'a.png', message_no: 'm' });
  const skip = () => send('/clubs/packet', { type: PackType.Task, club_id: club });
  service.control.club(club, { flag_freeze: 1 });
  expect(await answer()).toBe('Club Banned');
  service.control.club(club, { flag_freeze: 0 });
  expect(await skip()).toBeUndefined();
  service.control.clock({ by: 86_400_000 });
  expect([await answer(), await skip()]).toEqual(['Task Is Over', 'Task Is Over']);
});

test('whoever misses the task of a club leaves it, unless she is exempt or new', async () => {
  const [owner, member, exempt, fresh] = await Promise.all(
    [leo, yueran, grace, stranger].map((id) => Device.signIn(service, id)),
  );
  const { id } = service.control.clubs().find((one) => one.owner === leo)!;
  const excuse = { club_id: id, user_id: grace, task_ignore_flag: 1 };
  await owner.call('PUT', '/club_task/white_list', excuse);
  await fresh.call('POST', '/clubs/apply', { club_id: id, reason: 'May I?' });
  const { list } = (await owner.call('GET', '/clubs/invite_list')).body as Payload;
  await owner.call('PUT', `/clubs/apply/${list[0].id}`);
  const heard: string[] = [];
  await member.connect({ removed_out_from_club: ({ club_id }: Payload) => void heard.push(club_id) });
  await fresh.connect({ new_protection: ({ club }: Payload) => void heard.push(`warned in ${club.id}`) });

  const [year, month, today] = dateOf(service.control.clock({}).now);
  const midnight = momentOf(year, month, today + 1);
  for (const at of [midnight - 60_000, midnight + 60_000]) service.control.clock({ at });
  await vi.waitFor(() => expect(heard).toEqual(expect.arrayContaining([id, `warned in ${id}`])));
  const isIn = async (device: Device) =>
    Number((await device.call('GET', `/clubs/info?club_id=${id}`)).body.membership_flag) > 1;
  expect(await Promise.all([owner, member, exempt, fresh].map(isIn))).toEqual([true, false, true, true]);
});

test('the notice about a new task has its id, so that members can answer it from there', async () => {
  const member = await Device.signIn(service, yueran);
  const { id: club } = service.control.clubs().find(({ owner }) => owner === leo)!;
  const notices: Payload[] = [];
  await member.connect({ club_system_message: (notice: Payload) => void notices.push(notice) });
  service.control.clock({ by: 86_400_000 });
  const { id } = (await member.call('GET', `/club_task?club_id=${club}`)).body.task as Payload;
  await vi.waitFor(() =>
    expect(notices.find(({ club_id, message }) => club_id === club && message.type === 10)).toMatchObject({
      message: { content: { task: { id } } },
    }),
  );
});
