import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { testPrices } from './prices';
import { club, deviceOf, grace, newParty, places } from './spendings';
import { signIn } from './world';

/** Finds function calls that take diamonds: `spend` and its first argument, or another function that pays. */
const calls =
  /(?<!function )\b(?:spend\(\s*(\w+)|(payInstead|affords|setClubMoney|addClubSecretaries|updateClubSecretarySettingDetail)\()/g;
/**
 * Files whose payments need no test here: withdrawals cost credit instead of diamonds, and the callers of
 * `payInstead` are tested.
 */
const apart = /^screens\/wallet\/withdraw\/|payInstead\.ts$/;

test('every call in the sources that takes diamonds has a test of its price', () => {
  const files = (readdirSync('src', { recursive: true }) as string[]).filter(
    (file) => /^(screens|services\/(?!spending))\b.*(?<!\.test)\.tsx?$/.test(file) && !apart.test(file),
  );
  const found = files.flatMap((file) =>
    [...readFileSync(`src/${file}`, 'utf8').matchAll(calls)].map(
      ([, what, call]) => `${file} ${what ?? call}`,
    ),
  );
  const tried = Object.keys(places).map((place) => place.replace(/ \(.*/, ''));
  expect([...new Set(found)].sort()).toEqual([...new Set(tried)].sort());
  // When a file has the same function call in several places, each place needs a test.
  for (const place of found)
    expect(tried.filter((one) => one === place).length).toBeGreaterThanOrEqual(
      found.filter((one) => one === place).length,
    );
});

test("a secretary who calls a club's event off reads that its reward returns to the club's owner", async () => {
  const me = await signIn(grace, { system: 'android' });
  const host = await deviceOf(grace, me.phone.exported<typeof CreateStores>('createStores')());
  await me.open('PartyDetailScreen', { partyId: await newParty(host, { type: 2, club_id: club() }) });
  await me.press(en.settings);
  await me.press(en.cancelParty);
  await me.see(en.cancelClubPartyWarning);
});

testPrices('en');
