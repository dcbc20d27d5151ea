import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import type { Client, Options } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';

const leo = '10001';

freshWorlds();

const toPay = 'POST /change_avatar/opportunity';
const toSend = 'POST /users/file';

/**
 * Changes the avatar once, because only further changes on a day cost diamonds. Returns the client, and a
 * function that tells how much was paid since.
 */
async function afterTheFirst(answers?: Options['answers']): Promise<[client: Client, paid: () => number]> {
  const client = await openClient({ answers });
  await client.signIn(leo);
  await change(client);
  const left = () => Number(service.control.change(leo, {}).diamond);
  const before = left();
  return [client, () => before - left()];
}

async function change(client: Client): Promise<boolean> {
  const photo = join(client.folder, 'face.png');
  writeFileSync(photo, 'a face');
  await (await import('./changeAvatar')).changeAvatar(photo);
  return client.seen.at(-1)?.[2] === 'success';
}

test.each<[what: string, disturb: (client: Client) => unknown, tries: number]>([
  ['nothing goes wrong', () => {}, 1],
  ['the response to the payment gets lost', (client) => client.lostAnswer(toPay), 1],
  ['the payment never arrives', (client) => client.lostRequest(toPay), 2],
  ['the picture never arrives', (client) => client.lostRequest(toSend), 1],
  ['the response to the picture gets lost', (client) => client.lostAnswer(toSend), 1],
  [
    'the service fails twice',
    () => service.control.faults({ path: '/users/file', status: 500, times: 2 }),
    3,
  ],
  ['the picture is refused', () => service.control.faults({ path: '/users/file', status: 403 }), 2],
])('a new avatar is paid once when %s', async (_, disturb, tries) => {
  const [client, paid] = await afterTheFirst();
  disturb(client);
  const done = [];
  for (let count = 0; count < tries; count++) done.push(await change(client));
  expect(done).toEqual([...Array(tries - 1).fill(false), true]);
  expect(paid()).toBe(50);
});

test('if a picture arrived without a response, the next try says so, and only the one after it pays again', async () => {
  const [client, paid] = await afterTheFirst();
  service.control.faults({ path: '/users/file', lose: 'answer', times: 2 });
  expect(await change(client)).toBe(false);
  expect([await change(client), paid()]).toEqual([true, 50]);
  expect(client.seen.at(-1)?.[1]).toMatch(/^Your last profile picture did arrive/);
  expect([await change(client), paid()]).toEqual([true, 100]);
});

test.each([
  ['responses', 'cancel', 50, 'Nothing more was paid.', /Before, you had .+ Now you have/],
  ['requests', 'confirm', 50, expect.stringMatching(/^Profile edited/), /as much as before/],
] as const)(
  'when the %s of both payment and picture get lost, the member is asked whether to pay again: "%s" costs %i in all',
  async (lost, answer, price, told, balance) => {
    const [client, paid] = await afterTheFirst([answer]);
    for (const route of [toPay, toSend])
      if (lost === 'responses') client.lostAnswer(route);
      else client.lostRequest(route);
    await change(client);
    expect(client.seen.filter(([what]) => what === 'ask')).toEqual([
      ['ask', 'Did It Go Through?', expect.stringMatching(balance)],
    ]);
    expect([client.seen.at(-1)?.[1], paid()]).toEqual([told, price]);
  },
);

test('no loading indicator covers the question whether to pay again', async () => {
  const [client] = await afterTheFirst([]);
  for (const route of [toPay, toSend]) client.lostAnswer(route);
  change(client);
  await vi.waitFor(() => expect(client.seen.at(-1)?.[0]).toBe('ask'));
  expect(client.stores.renderStore.loading.isShow).toBe(false);
});

test('if the app is closed during the payment, the member doesn’t pay again after the next start', async () => {
  const [client, paid] = await afterTheFirst();
  await client.leftMeanwhile(toPay, () => change(client));
  const next = await openClient({ folder: client.folder });
  await next.start();
  expect(await change(next)).toBe(true);
  expect(paid()).toBe(50);
});

test('nothing is paid if the phone’s storage is full and could not record the payment', async () => {
  const [client, paid] = await afterTheFirst();
  const { keyValue } = await import('../../platform/keyValue');
  const set = vi.spyOn(keyValue, 'set').mockRejectedValue(new Error('ENOSPC: no space left on device'));
  expect([await change(client), paid()]).toEqual([false, 0]);
  set.mockRestore();
  expect([await change(client), paid()]).toEqual([true, 50]);
});

test('the member is told what a change has cost, because the page names no price', async () => {
  const [client] = await afterTheFirst();
  service.control.faults({ path: '/users/file', status: 403 });
  await change(client);
  const left = Number(service.control.change(leo, {}).diamond).toLocaleString('en');
  const cost = `You paid 50 diamonds for this change and have ${left} diamonds now.`;
  expect(client.seen.at(-1)?.[1]).toBe(`${cost}\nTrying again costs nothing more.`);
  await change(client);
  await change(client);
  expect(client.seen.at(-1)?.[1]).toMatch(/^Profile edited.*\nYou paid 50 diamonds/);
});
