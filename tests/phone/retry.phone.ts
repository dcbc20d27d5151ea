import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { patience } from '../node.mts';
import { type Hands, nameOf } from './hands';
import { samplePages } from './pages';
import { freshWorlds, signIn } from './world';

freshWorlds();

type Json = Record<string, unknown>;
const emptyObjects = (answer: Json): Json =>
  Object.fromEntries(
    Object.entries(answer).map(([name, value]) => [name, Object(value) === value ? {} : value]),
  );

const odd: [what: string, damage: (answer: Json | Json[]) => unknown][] = [
  ['an empty answer', () => ({})],
  [
    'an answer of empty records',
    (answer) => (Array.isArray(answer) ? answer.map(emptyObjects) : emptyObjects(answer)),
  ],
];

const retries = [en.tryAgain, en.ClickReload.trim()];
const retry = (me: Hands) => me.controls().find((view) => retries.includes(nameOf(view)));
const isWaiting = (me: Hands) => me.seen().some(({ props }) => props.accessibilityLabel === en._loading);

test.each(odd)(
  'every page recovers from %s, by itself or with "Retry"',
  async (_, damage) => {
    const me = await signIn('10001', { system: 'android' });
    const { phone } = me;
    const stores = phone.exported<typeof CreateStores>('createStores')();
    const lost: string[] = [];
    for (const page of Object.entries(await samplePages(me)) as Parameters<typeof me.open>[]) {
      phone.network.spoil = (text) => JSON.stringify(damage(JSON.parse(text)));
      await me.open(...page);
      await me.settled(200);
      phone.network.spoil = undefined;
      const isLost = () => retry(me) !== undefined || isWaiting(me);
      for (const end = Date.now() + patience; isLost() && Date.now() < end; await wait(50)) {
        const button = retry(me);
        if (!button) continue; // the page is still loading
        if (!me.canTouch(button)) me.swipe('up');
        else await me.tap(button);
        await me.settled(200);
      }
      const [name] = page;
      if (isLost()) lost.push(name);
      if (stores.appStore.route?.current === name) await me.back();
    }
    phone.complaints.length = 0; // the app logged what it could not render
    expect(lost).toEqual([]);
  },
  300_000,
);
