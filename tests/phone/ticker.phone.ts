import { setTimeout as wait } from 'node:timers/promises';
import { expect, test } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import { hasTicker } from '../../src/core/ticker';
import type { Hands } from './hands';
import { samplePages } from './pages';
import { outside, tickerOn } from './places';
import { freshWorlds, signIn } from './world';

freshWorlds();

/** Until a page has its data, and stands still. */
async function settled({ phone }: Hands): Promise<void> {
  for (let quiet = 0; quiet < 6; quiet = phone.network.awaited ? 0 : quiet + 1) await wait(100);
}

test('no control of any page lies under the ticker of the world channel for good', async () => {
  const me = await signIn('10001', { system: 'android' });
  const stores = me.phone.exported<typeof CreateStores>('createStores')();
  const pages = Object.entries(await samplePages(me)) as Parameters<typeof me.open>[];
  const covered: string[] = [];
  for (const page of pages.filter(([name]) => hasTicker(name))) {
    const [name] = page;
    await me.open(...page);
    await me.until(name, () => stores.appStore.route?.current === name);
    await settled(me);
    if (!tickerOn(me) && !stores.appStore.worldWallCommentFooterShow) covered.push(`${name}: no ticker`);
    covered.push(...outside(me).map((control) => `${name}: ${control}`));
    await me.back();
  }
  expect(covered).toEqual([]);
}, 300_000);
