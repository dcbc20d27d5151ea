import { expect, test, vi } from 'vitest';
import { PayCallbackKey } from '../src/core/enums';
import type { DialogResult } from '../src/core/ui';
import { PayTypeEnum } from '../src/models/purchase';
import type { PaySheet } from '../src/services/overlay/views';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';

freshWorlds();

const diamonds = {
  payType: PayTypeEnum.recharge,
  goods: 60,
  actualMoney: 6,
  details: { recharge_id: 1 },
};

interface Visit {
  /** The result of the payment at the bank. Without a result, the member leaves the page at once. */
  ends?: 'success' | 'cancel';
  /** Whether the member stays on the bank's page until it returns to the app by itself. */
  returns?: boolean;
  /** Called before the member leaves the bank's page. */
  before?: () => unknown;
}

/** A client whose member makes `visits` to the bank's page, one at each payment. */
async function payer(visits: Visit[], folder?: string, answers?: DialogResult['type'][]) {
  const seen: string[] = [];
  const views = {
    payChannels: (sheet: PaySheet) => sheet.onPay(sheet, 'alipay'),
    async payPage({ url, onReturn }: { url: string; onReturn: () => void }) {
      seen.push(url);
      const { ends: result, returns, before } = visits.shift()!;
      const headers = { 'Content-Type': 'application/json' };
      if (result) await fetch(url, { method: 'POST', headers, body: JSON.stringify({ result }) });
      await before?.();
      if (returns) onReturn();
    },
  };
  const client: Client = await openClient({ views, folder, answers });
  return { client, pages: seen };
}

const signedIn = async (...visits: Visit[]) => {
  const phone = await payer(visits);
  await phone.client.signIn(leo);
  await vi.waitFor(() => expect(phone.client.stores.selfStore.userDiamond).toBeDefined());
  return phone;
};
const balance = () => service.control.change(leo, {}).diamond;
const lostResult = () => service.control.faults({ path: '/charge/result', status: 500, times: 4 });

test.each<[Visit, PayCallbackKey, bought: number]>([
  [{ ends: 'success', returns: true }, PayCallbackKey.rechargeSuccess, 60],
  [{ ends: 'success' }, PayCallbackKey.rechargeSuccess, 60],
  [{ ends: 'cancel', returns: true }, PayCallbackKey.PayCancel, 0],
  [{}, PayCallbackKey.PayCancel, 0],
  [{ ends: 'success', returns: true, before: lostResult }, PayCallbackKey.rechargeSuccess, 60],
])("the app learns the result of a visit to the bank's page: %j", async (visit, result, bought) => {
  const { client } = await signedIn(visit);
  const before = balance();
  expect(await client.purchase(diamonds)).toBe(result);
  const toasts = client.seen.flatMap(([what, text]) => (what === 'toast' ? [text] : []));
  if (!bought) expect(toasts).toEqual(['Transaction canceled']);
  await vi.waitFor(() => expect(client.stores.selfStore.userDiamond).toBe(before + bought));
});

test.each([
  [false, ['successCard', 'diamondsArrival']],
  [true, []],
])(
  'bought diamonds are announced once (the page that sold them announces them itself: %s)',
  async (isToldOnPage, cards) => {
    const { client } = await signedIn({ ends: 'success', returns: true, before: lostResult });
    const before = balance();
    await client.purchase(diamonds, isToldOnPage);
    await vi.waitFor(() => expect(client.stores.selfStore.userDiamond).toBe(before + 60));
    const shown = () => client.seen.flatMap(([what, view]) => (what === 'show' ? [view] : []));
    const views = ['payChannels', 'payPage', ...cards];
    await vi.waitFor(() => expect(shown()).toEqual(views));
    service.control.topUp(leo, { diamonds: 5, channel: 'alipay' }); // on another phone
    await vi.waitFor(() => expect(shown()).toEqual([...views, 'successCard', 'diamondsArrival']));
  },
);

test('diamonds that were bought on another phone do not confirm a payment', async () => {
  const buysElsewhere = () => {
    service.control.topUp(leo, { diamonds: 60, channel: 'alipay' });
    lostResult();
  };
  const { client } = await signedIn({ returns: true, before: buysElsewhere });
  expect(await client.purchase(diamonds)).toBeUndefined();
  expect(client.seen.at(-1)?.[1]).toBe('60 diamonds: no payment has been confirmed yet.');
});

const table = {
  ...diamonds,
  payType: PayTypeEnum.reserve,
  goods: 'House',
  details: { merchant_id: '3', num: 2, name: 'Leo', reserve_time: 1_900_000_000 },
};

test('a payment for a table is found when its result was lost, and made once', async () => {
  const { client, pages } = await signedIn({ ends: 'success', returns: true, before: lostResult });
  expect(await client.purchase(table)).toBe(PayCallbackKey.reserveSuccess);
  expect(client.seen.filter(([what]) => what === 'toast')).toEqual([
    ['toast', 'No answer yet. Checking whether it went through…', 'meanwhile'],
  ]);
  expect(pages).toHaveLength(1);
});

/** Pays on the bank's page while the phone is offline, so that no event tells the app. */
async function payUnheard(page: string): Promise<void> {
  for (const action of ['refuse', 'cut'] as const) service.control.sockets(leo, action);
  await fetch(page, { method: 'POST' });
}

const silver = { payType: PayTypeEnum.speedUp, goods: 500, actualMoney: 50, details: null };

test.each([
  [
    table,
    { ...table, details: { ...table.details, num: 3 } },
    PayCallbackKey.reserveSuccess,
    ['The reservation at House went through. You paid once: ￥6.'],
  ],
  [silver, { ...silver, payType: PayTypeEnum.mask }, PayCallbackKey.silverCardRechargeSuccess, []],
])(
  'an order that was paid after the member had left is not paid again: %j',
  async (left, wanted, result, told) => {
    const { client, pages } = await signedIn({});
    expect(await client.purchase(left)).toBe(PayCallbackKey.PayCancel);
    await payUnheard(pages[0]);
    client.seen.length = 0;
    expect(await client.purchase(wanted)).toBe(result);
    expect(client.seen.flatMap(([what, text]) => (what === 'toast' ? [text] : []))).toEqual(told);
    expect(pages).toHaveLength(1);
  },
);

test('a member who has left the payment page can soon open another one', async () => {
  const { client, pages } = await signedIn({}, { ends: 'success' });
  Object.assign(client.config.payment, { patience: 60_000 });
  expect(await client.purchase(diamonds)).toBe(PayCallbackKey.PayCancel);
  expect(await client.purchase(diamonds)).toBe(PayCallbackKey.rechargeSuccess);
  expect(pages).toHaveLength(2);
});

test('while a payment is unconfirmed, the member is asked before paying again', async () => {
  const { client, pages } = await signedIn({ returns: true });
  expect(await client.purchase(table)).toBeUndefined();
  const last = () => client.seen.findLast(([what]) => what === 'toast' || what === 'ask');
  expect(last()?.[1]).toBe('The reservation at House: no payment has been confirmed yet.');
  await client.purchase(table);
  expect(last()?.[2]).toMatch(/No payment has been confirmed yet\. Do it again for ￥6\?$/);
  expect(pages).toHaveLength(1);

  await payUnheard(pages[0]);
  expect(await client.purchase(table)).toBe(PayCallbackKey.reserveSuccess);
  expect(pages).toHaveLength(1);
});

test('a payment during which the app ended is reported at the next start', async () => {
  const { client, pages } = await signedIn({ ends: 'success', before: () => client.kill() });
  client.purchase(table);
  await vi.waitFor(() => expect(pages).toHaveLength(1));
  const again = (await payer([], client.folder)).client;
  await again.start();
  await vi.waitFor(() =>
    expect(again.seen).toContainEqual([
      'ask',
      undefined,
      'The reservation at House went through. You paid once: ￥6.',
    ]),
  );
});

test.each([
  ['the member has left the bank’s page', false],
  ['the response that it is unpaid is still on its way', true],
])('a payment for a table is reported at once when %s', async (_, early) => {
  const { client, pages } = await signedIn({});
  const pay = () => fetch(pages[0], { method: 'POST' });
  if (early) service.control.faults({ path: '/charge/result', hold: pay });
  expect(await client.purchase(table)).toBe(PayCallbackKey.PayCancel);
  if (!early) await pay();
  await vi.waitFor(() =>
    expect(client.seen).toContainEqual([
      'ask',
      undefined,
      'The reservation at House went through. You paid once: ￥6.',
    ]),
  );
});

test("a reservation's balance is no longer due when it is paid after the member left the page", async () => {
  const { client, pages } = await signedIn({ ends: 'success' }, {});
  const { myLifestyleList } = client.stores.lifestyleListStore;
  await client.purchase({ ...table, details: { ...table.details, merchant_id: '1' } });
  await myLifestyleList.load();
  const [{ id, unpaid_money }] = myLifestyleList.list;
  expect(unpaid_money).toBe(200);
  const details = { lifestyle_merchant_reserve_id: id };
  await client.purchase({ ...table, payType: PayTypeEnum.payTailMoney, details });
  await fetch(pages[1], { method: 'POST' });
  await vi.waitFor(() => expect(myLifestyleList.list[0].unpaid_money).toBe(0));
});

test('a card that is paid after the member left the page lets an applicant in', async () => {
  const { client, pages } = await payer([{}]);
  await client.signIn('10043');
  client.stores.appStore.setRoute('Register', 'BlackCardScreen');
  await client.purchase({ ...silver, payType: PayTypeEnum.goldCard });
  client.seen.length = 0;
  await fetch(pages[0], { method: 'POST' });
  await vi.waitFor(() => expect(client.seen).toContainEqual(['open', 'App']));
});

test("a member who restarts the app before paying can soon open the bank's page again", async () => {
  const { client, pages } = await signedIn({ before: () => client.kill() });
  client.purchase(diamonds);
  await vi.waitFor(() => expect(pages).toHaveLength(1));
  const { client: next } = await payer([{ ends: 'success' }], client.folder, ['confirm', 'confirm']);
  Object.assign(next.config.payment, { patience: 60_000 });
  await next.start();
  const { isChecking } = await import('../src/services/spending/checking');
  await vi.waitFor(() => expect(isChecking({ kind: 'order' })).toBe(true));
  expect(await next.purchase(diamonds)).toBeUndefined();
  expect(next.seen).toContainEqual(['ask', undefined, '60 diamonds: no payment has been confirmed yet.']);
  expect(await next.purchase(diamonds)).toBe(PayCallbackKey.rechargeSuccess);
});

test.each([
  ['that is unconfirmed causes a question', undefined, ['Did It Go Through?']],
  ['that was cancelled causes none', 'cancel', []],
] as const)(
  'before another payment after an offline restart, an earlier order %s',
  async (_, ends, questions) => {
    const { client, pages } = await signedIn({ ends, before: () => client.kill() });
    client.purchase(table);
    await vi.waitFor(() => expect(pages).toHaveLength(1));
    service.control.sockets(leo, 'refuse');
    const next = await payer([{ ends: 'success' }], client.folder, ['cancel']);
    await next.client.start();
    await next.client.purchase(table);
    expect(next.client.seen.flatMap(([what, title]) => (what === 'ask' ? [title] : []))).toEqual(questions);
    expect(next.pages).toHaveLength(questions.length ? 0 : 1);
  },
);

test('only the second order opens the payment page when the member left during the first one', async () => {
  const { client, pages } = await signedIn({ ends: 'success' });
  let second: ReturnType<Client['purchase']> | undefined;
  const comeAgain = () => {
    client.moveOn();
    second = client.purchase(diamonds);
  };
  await client.leftMeanwhile('POST /charge', () => client.purchase(diamonds), comeAgain);
  expect(await second).toBe(PayCallbackKey.rechargeSuccess);
  expect(pages).toHaveLength(1);
});

test('an order whose response arrives after the member has left opens no page', async () => {
  const { client, pages } = await signedIn();
  expect(
    await client.leftMeanwhile('POST /charge', () => client.purchase(diamonds), client.moveOn),
  ).toBeUndefined();
  expect(pages).toEqual([]);
});
