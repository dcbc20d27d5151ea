import { expect, test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, signIn } from './world';

freshWorlds();

test('a page whose subject was deleted says so, and offers no "Retry"', async () => {
  const me = await signIn('10001', { system: 'android' });
  for (const [page, params] of [
    ['PartyDetailScreen', { partyId: '999' }],
    ['PartyApplyJoinScreen', { partyId: '999' }],
    ['ActivityDetailScreen', { submit_id: '999' }],
    ['AnimalsGameDailyScreen', { id: '999' }],
  ] as const) {
    await me.open(page, params);
    await me.see(en.noLongerThere);
    expect(me.read(), page).not.toContain(en.ClickReload.trim());
    await me.back();
    await me.until('The page to leave', () => !me.read().includes(en.noLongerThere));
  }
});
