import { test } from 'vitest';
import { Device } from '../../service/testing/device';
import { en } from '../../src/i18n/en';
import type { Hands } from './hands';
import { freshWorlds, service, signIn, systems } from './world';

freshWorlds();

const [host, guest, stranger] = ['10001', '10002', '10036'];
const party = 'Lane House Open Evening';
const club = 'Old House Society';

const named = (list: unknown, name: string) =>
  (list as { id: string; name: string }[]).find((one) => one.name === name)!.id;
const partyOf = async (device: Device) =>
  named((await device.call('GET', '/party?type=1&pos=0&limit=0')).body.list, party);
const clubOf = async (device: Device) =>
  named((await device.call('GET', '/users/clubs')).body.found_list, club);

async function moveParty(): Promise<string> {
  const device = await Device.signIn(service, host);
  await device.call('PUT', `/party/${await partyOf(device)}`, { location: 'Night Garden' });
  service.control.review({ approved: true });
  return 'Night Garden';
}

/**
 * By page: whose phone shows it (`of`), how it is opened, and a change by another member,
 * which returns the new text.
 */
const pages: Record<
  string,
  { of: string; open: (me: Hands) => Promise<void>; change: () => Promise<string> }
> = {
  'the applications to a party': {
    of: host,
    async open(me) {
      await me.open('PartyApplyHandleListScreen', {
        partyId: await partyOf(await Device.signIn(service, stranger)),
      });
      await me.see(en.agree1);
    },
    async change() {
      const device = await Device.signIn(service, stranger);
      const wish = { party_id: await partyOf(device), be_present_flag: 2, remarks: 'I bring the oysters' };
      await device.call('POST', '/party/apply', wish);
      return wish.remarks;
    },
  },
  "what others say of the member's posts": {
    of: host,
    async open(me) {
      await me.open('WorldWallNotificationScreen');
      await me.see(en.noMessageFromWorldWall);
    },
    async change() {
      const device = await Device.signIn(service, stranger);
      const { list } = (await device.call('GET', '/world_moment?pos=0&limit=99')).body;
      const { id } = (list as { id: string; user: { id: string } }[]).find(({ user }) => user.id === host)!;
      await device.call('POST', `/world_moment/${id}/comment`, { context: 'What a staircase' });
      return 'What a staircase';
    },
  },
  'the list with a party that has moved': {
    of: guest,
    async open(me) {
      await me.open('PartyTabScreen');
      await me.press(en.my_party);
      await me.see(party);
    },
    change: moveParty,
  },
  'a party that has moved': {
    of: guest,
    async open(me) {
      await me.open('PartyDetailScreen', { partyId: await partyOf(await Device.signIn(service, stranger)) });
      await me.see(party);
    },
    change: moveParty,
  },
  'the members of a club that somebody joins': {
    of: '10003',
    async open(me) {
      await me.open('ClubMemberManagement', { clubId: await clubOf(await Device.signIn(service, host)) });
      await me.see('Leo Marchetti');
    },
    async change() {
      const [owner, applicant] = [await Device.signIn(service, host), await Device.signIn(service, stranger)];
      await applicant.call('POST', '/clubs/apply', { club_id: await clubOf(owner), reason: 'I paint' });
      const { list } = (await owner.call('GET', '/clubs/invite_list?pos=0&limit=9')).body;
      const { id } = (list as { id: string; reason: string }[]).find(({ reason }) => reason === 'I paint')!;
      await owner.call('PUT', `/clubs/apply/${id}`);
      return '白芷若';
    },
  },
  'the settings of a club that somebody else leads as well': {
    of: '10003',
    async open(me) {
      const clubId = await clubOf(await Device.signIn(service, host));
      await me.open('ClubSetting', { type: 'other', clubId });
      await me.see(club);
    },
    async change() {
      const device = await Device.signIn(service, host);
      await device.call('PUT', `/clubs/${await clubOf(device)}`, { name: 'Attic Society' });
      return 'Attic Society';
    },
  },
};

test.each(systems.flatMap((system) => Object.keys(pages).map((page) => [system, page] as const)))(
  '%s: a change by another member appears at once: %s',
  async (system, page) => {
    const { of, open, change } = pages[page];
    const me = await signIn(of, { system });
    await open(me);
    await me.see(await change());
  },
);
