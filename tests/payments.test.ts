import { expect, test, vi } from 'vitest';
import { PackType } from '../src/models/chat';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

/**
 * Whatever happens to the line, to the phone and to the balance meanwhile: nobody pays twice, nobody reads of a success
 * that was none, and everybody hears what became of the money.
 */

const leo = '10001';
const yueran = '10002';
const grace = '10003';
const rich = 5000;

freshWorlds();

interface Kind {
  route: string;
  price: number;
  /** The pages that a member passes on the way; answers how to press the button. */
  open(client: Client): Promise<() => Promise<unknown>>;
  /** Two presses are two payments. */
  addsUp?: boolean;
}

const kinds: Record<string, Kind> = {
  'a gift': {
    route: 'POST /gifts/send2',
    price: 3,
    async open({ stores, sendGift }) {
      await stores.giftStore.getGiftList(true);
      const [giftItem] = stores.giftStore.localGiftList;
      return () => sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false });
    },
  },
  'a gift for a stranger': {
    route: 'POST /gifts/send2',
    price: 5,
    async open({ stores, sendGift }) {
      await stores.giftStore.getGiftList(true);
      const giftItem = stores.giftStore.localGiftList[1];
      return () => sendGift({ giftItem, num: 1, receiver_id: '10030', isPrivate: false, note: 'Hi' });
    },
  },
  'a packet for a club': {
    route: 'POST /clubs/packet',
    price: 500,
    async open({ stores }) {
      const { sendPacket } = await import('../src/screens/packet/sendPacket');
      await vi.waitFor(() => expect(stores.selfStore.allClubList).not.toEqual([]));
      const params = { type: PackType.Reward, clubId: stores.selfStore.allClubList[0].id } as const;
      return () => sendPacket({ params, money: '50', count: '2', remark: '', punished: 1 }, () => {});
    },
  },
  'likes for a post': {
    route: 'POST /world_moment/*',
    price: 60,
    addsUp: true,
    async open({ stores }) {
      await stores.selfStore.setRemindSwitcher('world_wall_like', 1);
      const { worldWallApi } = await import('../src/api/worldWallApi');
      const { WorldWallLikeService } = await import('../src/services/world/WorldWallLikeService');
      const [post] = (await worldWallApi.getWorldWallListWithUserId(0, 1, grace)).list;
      return () => WorldWallLikeService.like(post, 60 / WorldWallLikeService.likePrice);
    },
  },
  'likes for an entry': {
    route: 'POST /competition/like',
    price: 20,
    addsUp: true,
    async open() {
      const { competitionApi } = await import('../src/api/competitionApi');
      const { giveLikes } = await import('../src/screens/competition/giveLikes');
      const { list } = await competitionApi.getCompetitionRanking('', 0, 1);
      return () => giveLikes(list[0].submit_id, 2, false);
    },
  },
};

interface Phone {
  client: Client;
  press: () => Promise<unknown>;
  kind: Kind;
}

interface Situation {
  /** Answers the phone on which the member reads the last word, if it is another one; or what the page hears. */
  run(phone: Phone): Promise<unknown>;
  paid: number | ((kind: Kind) => number);
  /** The last word is about one that wasn't paid. */
  endsUnpaid?: true;
  /** What came and went besides. */
  others?: number;
}

const restarted = async ({ client }: Phone) => {
  const next = await openClient({ folder: client.folder, answers: Array(9).fill('confirm') });
  await next.start();
  return next;
};

const situations: Record<string, Situation> = {
  'the request is lost': {
    paid: 0,
    async run({ client, press, kind }) {
      client.lostRequest(kind.route);
      await press();
    },
  },
  'the answer is lost': {
    paid: 1,
    async run({ client, press, kind }) {
      client.lostAnswer(kind.route);
      await press();
    },
  },
  'a request is lost, and the member tries again': {
    paid: 1,
    async run({ client, press, kind }) {
      client.lostRequest(kind.route);
      await press();
      return press();
    },
  },
  'the request arrives when it has been given up': {
    paid: 1,
    async run({ client, press, kind }) {
      client.lateRequest(kind.route);
      await press();
    },
  },
  'a web page comes in place of the answer': {
    paid: 0,
    async run({ press, kind }) {
      const [method, path] = kind.route.split(' ');
      service.control.faults({ method, path, status: 200, body: '<html>Welcome to our hotel</html>' });
      await press();
    },
  },
  'it is pressed twice, and the answer is lost': {
    paid: ({ addsUp }) => (addsUp ? 2 : 1),
    async run({ client, press, kind }) {
      client.lostAnswer(kind.route);
      await Promise.all([press(), press()]);
    },
  },
  'it is paid twice on purpose, and the second request is lost': {
    paid: 1,
    endsUnpaid: true,
    async run({ client, press, kind }) {
      await press();
      client.lostRequest(kind.route);
      await press();
    },
  },
  'the price is spent elsewhere, and the request is lost': {
    paid: 0,
    others: -1,
    async run({ client, press, kind }) {
      client.spentElsewhere(kind.price);
      client.lostRequest(kind.route);
      await press();
    },
  },
  'the price is topped up elsewhere, and the answer is lost': {
    paid: 1,
    others: 1,
    async run({ client, press, kind }) {
      client.spentElsewhere(-kind.price);
      client.lostAnswer(kind.route);
      await press();
    },
  },
  'the app is killed before the answer': {
    paid: 1,
    async run(phone) {
      await phone.client.leftMeanwhile(phone.kind.route, phone.press);
      return restarted(phone);
    },
  },
  'the request is lost, and the app is killed': {
    paid: 0,
    async run(phone) {
      phone.client.lostRequest(phone.kind.route);
      phone.press();
      await vi.waitFor(() => expect(lastWord(phone.client)).toContain('Checking'));
      phone.client.kill();
      return restarted(phone);
    },
  },
  'somebody else signs in before the answer': {
    paid: 1,
    async run({ client, press, kind }) {
      await client.leftMeanwhile(kind.route, press, () => client.nextMember(yueran));
      const told = client.seen.findLastIndex(([what]) => what === 'reset');
      expect(client.seen.slice(told).filter(([what]) => what === 'toast' || what === 'ask')).toEqual([]);
      await client.nextMember(leo);
    },
  },
};

const words = ({ seen }: Client) =>
  seen.filter(([what]) => what === 'toast' || what === 'ask').map(([, title, more]) => `${title} ${more}`);
const lastWord = (client: Client) => words(client).at(-1);

const isSuccess = /success|went through/;
const isFailure = /nothing was paid/;

const cases = Object.entries(kinds).flatMap(([what, kind]) =>
  Object.entries(situations).map(([when, situation]) => ({ what, when, kind, situation })),
);

test.each(cases)('$what: $when', async ({ kind, situation }) => {
  const client = await openClient({ answers: Array(9).fill('confirm') });
  await client.signIn(leo);
  await client.stores.appStore.updateBackendConifgWithApi();
  service.control.change(leo, { diamond: rich });
  await client.stores.selfStore.updateUserInfoWithApi();
  const press = await kind.open(client);

  const heard = await situation.run({ client, press, kind });
  const reader = typeof heard === 'object' ? (heard as Client) : client;
  const paid = typeof situation.paid === 'function' ? situation.paid(kind) : situation.paid;
  const isGood = paid > 0 && !situation.endsUnpaid;
  if (typeof heard === 'boolean') expect(heard).toBe(isGood);
  else await vi.waitFor(() => expect(lastWord(reader)).toMatch(isGood ? isSuccess : isFailure));
  const left = rich + kind.price * ((situation.others ?? 0) - paid);
  expect(service.control.change(leo, {}).diamond).toBe(left);
  await vi.waitFor(() => expect(reader.stores.selfStore.userDiamond).toBe(left));
});
