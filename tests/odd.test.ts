import { readdirSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { ChatType } from '../src/models/chat';
import type { HttpResponse } from '../src/platform/http/types';
import { eventNames, oddity } from './odd/oddities';
import { kinds, SimulatedMember, textOf } from './simulatedMember';
import { freshWorlds, service } from './world';

/** How many malformed events the test sends: with `npm run storm`, many more. */
const count = Number(process.env.ODDITIES ?? 400);
/** The seed of all random choices. The title of a failed test contains it. */
const seed = Number(process.env.SEED ?? 1);
const [leo, friend] = ['10001', '10002'];

/** API methods that are left out: those of other services, and those that end the login. */
const leftOut = /^translationApi|uploadUcloudFile|logout|password/i;

freshWorlds();

type Ask = (...given: unknown[]) => Promise<unknown>;

/** All API methods by their names, for example "clubApi.getClubList". */
async function operations(): Promise<[name: string, ask: Ask][]> {
  const names = readdirSync('src/api').flatMap((file) => /^(\w+Api)\.ts$/.exec(file)?.[1] ?? []);
  const found = names.map(async (name): Promise<[string, Ask][]> => {
    const api: Record<string, unknown> = (await import(`../src/api/${name}.ts`))[name] ?? {};
    return Object.entries(api).flatMap(([call, ask]) =>
      typeof ask === 'function' ? [[`${name}.${call}`, ask.bind(api)]] : [],
    );
  });
  return (await Promise.all(found)).flat();
}

test(`after ${count} malformed events and responses (seed ${seed}), the app works on`, async () => {
  const member = new SimulatedMember(service, leo, friend);
  await member.startApp();
  const { client } = member;
  const { stores } = client;
  await vi.waitFor(() => expect(stores.selfStore.createClubList).not.toEqual([]));
  await vi.waitFor(() => expect(stores.partyChatStore.partyChatInfoList).not.toEqual([]));
  const club = String(stores.selfStore.createClubList[0].id);
  const party = stores.partyChatStore.partyChatInfoList[0].id;
  member.targets = { 1: friend, 2: club, 5: party, 3: 'world' };
  await member.openAll();

  const { chatEvents } = await import('../src/services/socket/chatEvents');
  const { notificationEvents } = await import('../src/services/socket/notificationEvents');
  const heard = Object.keys({ ...chatEvents, ...notificationEvents });
  expect(heard.filter((name) => !eventNames.has(name))).toEqual([]);

  const { http } = await import('../src/platform/http');
  const { ApiFailure } = await import('../src/api/ApiFailure');
  const odd = oddity(seed, { club, party });
  const { request } = http;
  const answers: HttpResponse[] = [];
  http.request = async (...given) => {
    const answer = await request(...given);
    if (answer.status < 400) answers.push(answer);
    const known = answer.status < 400 || !answers.length ? answer : odd.pick(answers);
    return { ...known, text: odd.spoilText(known.text) };
  };
  const asks = (await operations()).filter(([name]) => !leftOut.test(name));
  expect(asks.length).toBeGreaterThan(100);
  const strays: unknown[] = [];
  for (let sent = 0; sent < count; sent++) {
    const { event, data } = odd.chance(0.1) ? odd.batch() : odd.event();
    service.control.event({ to: leo, event, data, raw: true });
    // Sometimes calls an API method with `[1]`, which can stand for an id, a number or an array.
    if (odd.chance(0.3)) {
      const [name, ask] = odd.pick(asks);
      ask([1], [1], [1]).catch((failure: unknown) => {
        if (!(failure instanceof ApiFailure)) strays.push([name, failure]);
      });
    }
    if (sent % 20 === 0) await new Promise((done) => setTimeout(done, 5));
  }
  await new Promise((done) => setTimeout(done, 500));
  http.request = request;
  expect(strays).toEqual([]);

  // After a restart, the app must have everything as the service has it.
  client.kill();
  await member.startApp();
  await member.openAll();
  const { stores: after } = member.client;
  service.control.message(friend, { to: leo, text: 'Are you there?' });
  await vi.waitFor(async () => {
    // The friend's message isn't always the newest one: malformed notices without a time may still arrive.
    expect((await member.messages(ChatType.Private)).map(textOf)).toContain('Are you there?');
    const rows = after.privateChatHistoryStore.showPrivateChatHistoryList;
    expect(rows.filter(({ target }) => !/^\d+$/.test(target))).toEqual([]);
  });
  for (const kind of kinds) {
    member.say(kind, 'Still here');
    await vi.waitFor(async () => expect((await member.messages(kind)).map(textOf)).toContain('Still here'));
  }
}, 600_000);

test('malformed events do not block the others of their batch, which may be JSON text', async () => {
  const member = new SimulatedMember(service, leo, friend);
  await member.startApp();
  await member.client.chats.startChat(member.client.stores.privateChatStore, friend);
  const said = { id: 'heard', type: 1, content: { text: 'Still heard', realText: 'Still heard' } };
  const good = { data: { from: 10002, to: 10001, msg: JSON.stringify(said) }, datetime: Date.now() };
  const odd = { data: { cmd: 'send_gift', from: 10002, data: { event_id: { toString: 1 } } } };
  service.control.event({
    to: leo,
    event: 'msg offline',
    data: ['no JSON', odd, JSON.stringify(good)],
    raw: true,
  });
  member.targets = { 1: friend, 2: '', 5: '', 3: 'world' };
  const heard = async () => (await member.messages(ChatType.Private)).map(textOf);
  await vi.waitFor(async () => expect(await heard()).toContain('Still heard'));
});

test('a group of friends without its list does not block messages', async () => {
  const member = new SimulatedMember(service, leo, friend);
  await member.startApp();
  const { http } = await import('../src/platform/http');
  const { request } = http;
  http.request = async (...given) => {
    const answer = await request(...given);
    return { ...answer, text: answer.text.replace('"items"', '"odd"') };
  };
  await member.client.stores.selfStore.fetchFriendList();
  member.targets = { 1: friend, 2: '', 5: '', 3: 'world' };
  service.control.message(friend, { to: leo, text: 'Are you there?' });
  const heard = async () => (await member.messages(ChatType.Private)).map(textOf);
  await vi.waitFor(async () => expect(await heard()).toContain('Are you there?'));
});
