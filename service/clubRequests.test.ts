import { beforeEach, expect, test, vi } from 'vitest';
import type { Payload } from '../src/models/payload';
import { freshWorlds, service } from '../tests/world';
import { Device } from './testing/device';

/** The owner of a club, a member of it, somebody who would like to be one, and somebody else. */
const ids = ['10001', '10002', '10011', '10030'];

freshWorlds();
let [owner, member, applicant, stranger]: Device[] = [];
let club: string;
beforeEach(async () => {
  [owner, member, applicant, stranger] = await Promise.all(ids.map((id) => Device.signIn(service, id)));
  club = ((await owner.call('GET', '/users/clubs')).body.found_list as Payload[])[0].id;
});

const requests = async (device: Device) => {
  const { list } = (await device.call('GET', '/clubs/invite_list')).body as Payload;
  return (list as Payload[]).filter(({ club_id, user_id }) => club_id === club && user_id === ids[2]);
};
const membershipFlag = async () =>
  (await applicant.call('GET', `/clubs/info?club_id=${club}`)).body.membership_flag;

test('a second application replaces the first, and members can apply again if nobody answers', async () => {
  const apply = (reason: string) => applicant.call('POST', '/clubs/apply', { club_id: club, reason });
  await apply('Please');
  await apply('Pretty please');
  expect(await requests(owner)).toMatchObject([{ status: 0, reason: 'Pretty please' }]);
  expect(await membershipFlag()).toBe(1);

  await owner.call('POST', '/clubs/batch_invite', { club_id: club, invitee_id_list: [ids[2]] });
  const [invitation, application] = await requests(applicant);
  expect([invitation.status, application.status]).toEqual([0, -2]);
  service.control.clock({ by: 8 * 86_400_000 });
  expect(await membershipFlag()).toBe(0);
  await apply('Once more');
  expect(await membershipFlag()).toBe(1);
});

test('nobody accepts his own application, and no club accepts its invitation for the invited person', async () => {
  const accept = async (device: Device, kind: string) => {
    const [{ id }] = await requests(device);
    return (await device.call('PUT', `/clubs/${kind}/${id}`)).body.error_message;
  };
  await applicant.call('POST', '/clubs/apply', { club_id: club, reason: 'Please' });
  expect(await accept(applicant, 'invite')).toBe('Member no authority');
  await owner.call('POST', '/clubs/batch_invite', { club_id: club, invitee_id_list: [ids[2]] });
  expect(await accept(owner, 'apply')).toBe('Member no authority');
  expect(await accept(applicant, 'invite')).toBeUndefined();
  expect(await membershipFlag()).toBe(2);
});

test('only the applicant and the club can write replies to an application', async () => {
  await applicant.call('POST', '/clubs/apply', { club_id: club, reason: 'Please' });
  const [{ id }] = await requests(owner);
  const read = vi.fn();
  await owner.connect({ 'space msg': read });
  const write = async (device: Device, content: string) => {
    const socket = await device.connect();
    return socket.emitWithAck('space msg', {
      to: ids[0],
      msg: { id, club_msg_id: id, content, chatId: content },
    });
  };
  await write(stranger, 'from nobody');
  await write(member, 'from a member');
  await write(applicant, 'from the applicant');
  await vi.waitFor(() => expect(read).toHaveBeenCalled());
  expect(read.mock.calls.map(([text]) => JSON.parse(text).data.msg.content)).toEqual(['from the applicant']);
});

test('strangers find a private club by its name, but not its members', async () => {
  await owner.call('POST', '/clubs/setprivacy', { club_id: club, flag_privacy: 1 });
  const { list } = (await stranger.call('GET', '/clubs?type=3&name=old house')).body as Payload;
  expect(list).toMatchObject([{ id: club, flag_privacy: 1, owner: { id: ids[0] } }]);
  const textOf = async (device: Device, ...paths: string[]) =>
    JSON.stringify(await Promise.all(paths.map(async (path) => (await device.call('GET', path)).body)));
  const people = [`/clubs/${club}/users?type=-1`, `/clubs/info?club_id=${club}&get_members=true`];
  expect(await textOf(member, ...people)).toContain('林悦然');
  expect(await textOf(stranger, ...people)).not.toMatch(/林悦然|10002/);
  expect(await textOf(stranger, `/users/clubs?user_id=${ids[1]}`)).not.toContain('Old House Society');
});
