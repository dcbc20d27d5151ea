import { when } from 'mobx';
import { expect, test, vi } from 'vitest';
import type { Client } from '../client';
import { injectFault } from '../meanwhile';
import { freshWorlds, openClient, service } from '../world';

/**
 * Pays for something while the connection, the phone or the balance causes trouble: nobody may pay twice, and
 * every member must read whether the payment went through.
 */

export const leo = '10001';
export const yueran = '10002';
const rich = 50_000;

/** Loads `spend`, which takes a payment. Tests call it in place of buttons that do nothing else. */
export const loadSpend = async () => (await import('../../src/services/spending/spend')).spend;

export interface Kind {
  route: string;
  price: number;
  purse?: 'diamond' | 'ticket';
  /** Takes the steps before a payment. Returns a function that presses the button: `true` means "paid". */
  open(client: Client): Promise<() => Promise<unknown>>;
  /** Whether two presses at the same time are two payments. */
  addsUp?: true;
  /** Whether a member can make this kind of payment only once. */
  once?: true;
}

interface Phone {
  client: Client;
  press: () => Promise<unknown>;
  kind: Kind;
  setNetwork(connected: boolean): void;
}

interface Situation {
  /**
   * Pays in this situation. Returns what shows whether the payment worked: a boolean, or the client on which
   * the member reads a message. Any other value stands for the client that paid.
   */
  run(phone: Phone): Promise<unknown>;
  /** How many payments the service must have taken. */
  paid: number | ((kind: Kind) => number);
  /** Whether the last message that the app shows is about a payment that didn't go through. */
  endsUnpaid?: true;
  /** Whether the situation needs two payments: kinds of payments that are possible only once skip it. */
  needsTwo?: true;
  /** How much the balance changed on another phone meanwhile, as a multiple of the price. */
  elsewhere?: number;
}

const balance = ({ purse = 'diamond' }: Kind) => Number(service.control.change(leo, {})[purse]);

/** Adds the price to the balance, or takes it away, as another phone would: the app isn't told. */
const changeElsewhere = (kind: Kind, times: 1 | -1) =>
  service.control.change(leo, { [kind.purse ?? 'diamond']: balance(kind) + times * kind.price });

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
  'the response is lost': {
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
  'a web page comes in place of the response': {
    paid: 0,
    async run({ press, kind }) {
      const [method, path] = kind.route.split(' ');
      service.control.faults({ method, path, status: 200, body: '<html>Welcome to our hotel</html>' });
      await press();
    },
  },
  'everything was spent on another phone': {
    paid: 0,
    async run({ client, press, kind: { purse = 'diamond' } }) {
      service.control.change(leo, { [purse]: 0 });
      client.seen.length = 0;
      expect(await press()).toBeFalsy();
      expect(messages(client)).not.toEqual([]);
      service.control.change(leo, { [purse]: rich });
      await client.stores.selfStore.updateUserInfoWithApi();
      return false;
    },
  },
  'it is refused for a reason that the app has never heard of': {
    paid: 0,
    async run({ client, press, kind }) {
      const [method, path] = kind.route.split(' ');
      service.control.faults({ method, path, status: 403, body: { error_message: 'Moon Is Full' } });
      client.seen.length = 0;
      expect(await press()).toBeFalsy();
      expect(messages(client)).not.toEqual([]);
      return false;
    },
  },
  'it is pressed twice, and the response is lost': {
    paid: ({ addsUp }) => (addsUp ? 2 : 1),
    async run({ client, press, kind }) {
      client.lostAnswer(kind.route);
      await Promise.all([press(), press()]);
    },
  },
  'it is paid twice on purpose, and the second request is lost': {
    paid: 1,
    endsUnpaid: true,
    needsTwo: true,
    async run({ client, press, kind }) {
      await press();
      client.lostRequest(kind.route);
      await press();
    },
  },
  'the price is spent on another phone, and the request is lost': {
    paid: 0,
    elsewhere: -1,
    async run({ client, press, kind }) {
      changeElsewhere(kind, -1);
      client.lostRequest(kind.route);
      await press();
    },
  },
  'the price is topped up on another phone, and the response is lost': {
    paid: 1,
    elsewhere: 1,
    async run({ client, press, kind }) {
      changeElsewhere(kind, 1);
      client.lostAnswer(kind.route);
      await press();
    },
  },
  'another page is opened before the response': {
    paid: 1,
    run: ({ client, press, kind }) => client.leftMeanwhile(kind.route, press, client.moveOn),
  },
  'the phone loses its network, and the response with it': {
    paid: 1,
    async run({ client, press, kind, setNetwork }) {
      const { appStore } = client.stores;
      const hold = async () => {
        setNetwork(false);
        for (const action of ['refuse', 'cut'] as const) service.control.sockets(leo, action);
        await when(() => !appStore.isConnect);
      };
      injectFault(service, kind.route, { hold, lose: 'answer' });
      const pressed = press();
      await vi.waitFor(() => expect(messages(client).join()).toContain('Checking'));
      setNetwork(true);
      service.control.sockets(leo, 'accept');
      await pressed;
    },
  },
  'the app is killed before the response': {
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
      await vi.waitFor(() => expect(lastMessage(phone.client)).toContain('Checking'));
      phone.client.kill();
      return restarted(phone);
    },
  },
  'somebody else signs in before the response': {
    paid: 1,
    async run({ client, press, kind }) {
      await client.leftMeanwhile(kind.route, press, () => client.nextMember(yueran));
      const signedOut = client.seen.findLastIndex(([, page]) => page === 'Auth');
      expect(signedOut).toBeGreaterThan(0);
      expect(messages(client, signedOut)).toEqual([]);
      await client.nextMember(leo);
    },
  },
};

/** All messages to the member, except those about a bad connection, which a busy machine causes, too. */
const messages = ({ seen }: Client, from = 0) =>
  seen
    .slice(from)
    .filter(([what]) => what === 'toast' || what === 'ask')
    .map(([, title, more]) => `${title} ${more}`)
    .filter((message) => !message.includes('check your network'));
const lastMessage = (client: Client) => messages(client).at(-1);

const isSuccess = /success|went through\./;
const isFailure = /nothing was paid/;

export function testPayments(kinds: Record<string, Kind>): void {
  freshWorlds();

  const cases = Object.entries(kinds).flatMap(([what, kind]) =>
    Object.entries(situations)
      .filter(([, { needsTwo }]) => !(needsTwo && kind.once))
      .map(([when, situation]) => [what, when, kind, situation] as const),
  );

  test.each(cases)('%s: %s', async (_what, _when, kind, situation) => {
    const client = await openClient({ answers: Array(9).fill('confirm') });
    await client.signIn(leo);
    const { appStore, selfStore } = client.stores;
    await appStore.updateBackendConifgWithApi();
    const { setNetwork } = await import('../../src/platform/network/index.node');
    const press = await kind.open(client);
    const { purse = 'diamond', price } = kind;
    service.control.change(leo, { [purse]: rich });
    await selfStore.updateUserInfoWithApi();

    const begun = client.seen.length;
    const result = await situation.run({ client, press, kind, setNetwork });
    const reader = result && typeof result === 'object' ? (result as Client) : client;
    const paid = typeof situation.paid === 'function' ? situation.paid(kind) : situation.paid;
    const isGood = paid > 0 && !situation.endsUnpaid;
    if (typeof result === 'boolean') expect(result).toBe(isGood);
    else await vi.waitFor(() => expect(lastMessage(reader)).toMatch(isGood ? isSuccess : isFailure));
    const left = rich + price * ((situation.elsewhere ?? 0) - paid);
    expect(balance(kind)).toBe(left);
    const confirmed = messages(reader, reader === client ? begun : 0).filter((message) =>
      isSuccess.test(message),
    );
    expect(confirmed.length, confirmed.join()).toBeLessThanOrEqual(paid);
    await vi.waitFor(() => expect(reader.stores.selfStore.userInfo?.[purse]).toBe(left));
  });
}
