import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { hasTicker } from '../../src/components/screen/ticker';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { nameOf, roleOf } from './hands';
import { samplePages } from './pages';
import { movesUntilSettled, tickerOn, tooSmallControls, unreachableControls } from './places';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

test('every page has a heading, and controls that have names, are large enough, can be reached and stay where they are', async () => {
  const me = await signIn('10001', { system: 'android' });
  const stores = me.phone.exported<typeof CreateStores>('createStores')();
  const pages = Object.entries(await samplePages(me)) as Parameters<typeof me.open>[];
  const troubles: string[] = [];
  /** The responses come one after the other, each a moment after the last one. */
  let turn = Promise.resolve();
  const hold = () => {
    turn = turn.then(() => wait(60));
    return turn;
  };
  service.control.faults({ path: '/api/*', hold, times: 1e9 });
  for (const page of pages) {
    const [name] = page;
    await me.open(...page);
    await me.until(name, () => stores.appStore.route?.current === name);
    const moves = await movesUntilSettled(me, 600);
    if (moves.length) troubles.push(`${name}: moves while it loads: ${moves.join(' / ')}`);
    const found = tooSmallControls(me).map((control) => `no room for a finger: ${control}`);
    if (me.controls().some((control) => !nameOf(control).trim())) found.push('a control without a name');
    if (hasTicker(name)) {
      if (!tickerOn(me) && !stores.appStore.worldWallCommentFooterShow) found.push('no ticker');
      found.push(...unreachableControls(me).map((control) => `covered: ${control}`));
    }
    const isThere = () => stores.appStore.route?.current === name;
    const isNamed = () => isThere() && me.seen().some((view) => /^head/.test(roleOf(view)) && nameOf(view));
    if (!isNamed()) await me.back(); // some pages open with a dialog above them
    if (!isNamed()) found.push('no heading');
    troubles.push(...found.map((trouble) => `${name}: ${trouble}`));
    if (isThere()) await me.back();
  }
  expect(troubles).toEqual([]);
}, 300_000);

test('a member who is signed out comes to the sign-in page, whatever pages were open', async () => {
  const me = await signIn('10001', { system: 'android' });
  const { WorldWallScreen: _, ...others } = await samplePages(me);
  await me.open('WorldWallScreen'); // opened first, because this page closes the pages below
  for (const page of Object.entries(others) as Parameters<typeof me.open>[]) await me.open(...page);
  await me.settled(600);
  service.control.signOut('10001');
  await me.see(en.pwdLogin);
}, 300_000);
