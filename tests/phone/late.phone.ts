import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import type { Hands } from './hands';
import { samplePages } from './pages';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

/** A zero of its own, no part of another number or time, and the words for nothing. */
const nothing = /(^|[^\d.,:/])0($|[^\d.,:/])|00:00|\bEmpty\b|^N\/A|^No (?!connection)/i;
/** What nothing comes to that has been typed. */
const isTrue = 'SendPacket: Value 0';

test('while answers are late, and when they fail, no page tells a zero or that there is nothing', async () => {
  const me = await signIn('10001', { system: 'android' });
  const pages = Object.entries(await samplePages(me)) as Parameters<Hands['open']>[];
  let fail = () => {};
  let late: Promise<void> | undefined;
  service.control.faults({ path: '/api/*', status: 500, hold: async () => late, times: 1e9 });

  const untrue = new Set<string>();
  const { appStore } = me.phone.exported<typeof CreateStores>('createStores')();
  for (const page of pages) {
    const look = async () => {
      await wait(50);
      for (const line of me.read().split('\n')) if (nothing.test(line)) untrue.add(`${page[0]}: ${line}`);
    };
    late = new Promise((resolve) => {
      fail = resolve;
    });
    await me.open(...page);
    await look();
    expect(appStore.route?.current).toBe(page[0]);
    fail();
    await look();
    await me.back();
  }
  untrue.delete(isTrue);
  expect([...untrue]).toEqual([]);
}, 120_000);
