import { beforeEach, expect, test } from 'vitest';
import { startInTheMorning } from '../../service/testing/tomorrow';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { zh } from '../../src/i18n/zh';
import { type Hands, nameOf } from './hands';
import { wordsOf } from './layout';
import { isField, type View } from './native/views';
import { leo, places, type Walk } from './spendings';
import { freshWorlds, service, signIn } from './world';

/** All texts on the screen, with "◆" for each picture of a diamond. */
function read({ phone: { window } }: Hands): string {
  const found: string[] = [];
  const visit = (view: View): void => {
    const props = window.propsOf(view);
    const isAway = view.name === 'RNSScreen' && props.activityState === 0;
    if (isAway || props.display === 'none' || Number(props.opacity ?? 1) < 0.05) return;
    const [source] = [props.source ?? props.src].flat() as { uri?: string }[];
    if (view.name === 'RCTText') return void found.push(wordsOf(view));
    if (isField(view)) found.push(String(props.text ?? ''));
    else if (source)
      found.push(/diamond/.test(source.uri ?? '') ? '◆' : String(props.accessibilityLabel ?? ''));
    for (const child of view.children) visit(child);
  };
  for (const root of window.roots) visit(root);
  return found.join(' ').replace(/(?<=\d),(?=\d{3})/g, '');
}

const words = { en, zh } as const;
const locales = { en: 'en-GB', zh: 'zh-CN' } as const;

/** The places where a member pays, without those that a test reaches in the same way as an earlier one. */
const cases = Object.entries(places).flatMap(([place, how], at, all) =>
  typeof how === 'string' || all.findIndex(([, other]) => other === how) < at ? [] : [[place, how] as const],
);

/**
 * Defines the tests of all prices in one language. Each language has its own test file, so
 * that both run in parallel.
 */
export function testPrices(language: keyof typeof words): void {
  freshWorlds();
  // Nobody can bet just before the evening's draw, and at midnight, who has missed a club's task leaves it.
  beforeEach(() => startInTheMorning(service));

  test.each(cases)('%s: the price is on the screen before the member pays', async (_, how) => {
    const { who = leo, payer = who, open, later } = how;
    service.control.change(payer, { diamond: 1_000_003, vip: 200 });
    const me = await signIn(who, { system: 'android', language: locales[language] });
    const t = words[language] as Walk['t'];
    const stores = me.phone.exported<typeof CreateStores>('createStores')();
    const last = await open({ me, t, stores });
    const isThere = () => me.controls().some((view) => nameOf(view) === last);
    await me.settled();
    while (!isThere() && me.swipe('up')) await me.settled();
    await me.until(last, isThere);

    const balance = () => Number(service.control.change(payer, {}).diamond);
    const before = balance();
    const seen = read(me);
    await me.press(last);
    if (later) {
      await me.settled();
      service.control.clock({ at: later() });
    }
    const price = await me.until('The payment', () => before - balance());
    expect(seen).toMatch(new RegExp(`(?<!\\d)${price} *(◆|diamonds?|颗?钻石)`));
    if (payer !== who) expect(seen).toContain(t.ownerPays);
  });
}
