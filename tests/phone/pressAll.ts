import { setTimeout as wait } from 'node:timers/promises';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { zh } from '../../src/i18n/zh';
import { type Hands, nameOf, roleOf } from './hands';
import { isField, type View } from './native/views';
import { unreachableControls } from './places';

/** How many milliseconds a page needs to open. */
const settling = 300;
/** The longest time in milliseconds that a tap may block the phone. */
const limit = 5000;

/** Waits up to three seconds until `look` returns something. */
async function waitUntil(look: () => unknown): Promise<void> {
  for (let looks = 0; looks < 10 && !look(); looks++) await wait(settling);
}

type OnePage = Parameters<Hands['open']>;

const ownWords = new Set<string>([en, zh].flatMap((words) => Object.values(words)));
/** Controls that are never pressed: they would sign the member out. */
const leaveAlone = new Set<string>([en.logout, zh.logout]);

/** Controls that leave the page are pressed last. */
const leavesPage = (view: View) => roleOf(view) === 'tab' || [en.backApp, zh.backApp].includes(nameOf(view));

/** Whether the page shows any text, picture or control of its own. */
const isDrawn = ({ seen, controls }: Hands) =>
  seen().some(({ name }) => /Text|Image|Video/.test(name)) || controls().some((view) => !leavesPage(view));

/**
 * Presses one control after another, each kind once on each page, and goes back when nothing new is left.
 * With `page`, opens that page and returns to it from wherever a control leads, until everything on it has
 * been pressed. Returns a list of what went wrong, and where.
 */
export async function pressAll(me: Hands, presses: number, ...page: [] | OnePage): Promise<string[]> {
  const { phone } = me;
  const { appStore } = phone.exported<typeof CreateStores>('createStores')();
  const pressed = new Set<string>();
  const troubles: string[] = [];
  const swiped = new Map<string, number>();

  const place = () => {
    const dialog = me.seen().findLast((view) => roleOf(view) === 'dialog');
    return [appStore.route?.current, dialog && nameOf(dialog).slice(0, 30)].filter(Boolean).join(', ');
  };
  /**
   * Controls of the same kind are pressed once. Kinds differ by the app's own texts, or by role and size:
   * texts of members don't count.
   */
  const kindOf = (view: View) => {
    const { x, width, height } = phone.window.place(view);
    return ownWords.has(nameOf(view)) ? nameOf(view) : [roleOf(view), x, width, height].map(String).join();
  };
  const next = (here: string) =>
    me
      .controls()
      .filter((view) => !leaveAlone.has(nameOf(view)))
      .sort((a, b) => Number(leavesPage(a)) - Number(leavesPage(b)))
      .find((view) => !pressed.has(`${here}: ${kindOf(view)}`) && me.canTouch(view));

  const hasStrayed = () => page.length > 0 && appStore.route?.current !== page[0];
  const openPage = async () => {
    if (page.length) await me.open(...page);
    await waitUntil(() => !hasStrayed());
    await wait(settling); // controls move while the page slides in
  };
  await openPage();

  /** The places to which "Back" has led since the last press. */
  const returns: string[] = [];
  for (let done = 0; done < presses; ) {
    if (hasStrayed()) {
      await me.back();
      await wait(settling);
      if (hasStrayed()) await openPage();
    }
    if (hasStrayed()) {
      troubles.push(`${page[0]}: doesn't open over ${place()}`);
      break;
    }
    await waitUntil(() => next(place()));
    const here = place();
    const control = next(here);
    if (!control) {
      const swipes = (swiped.get(here) ?? 0) + 1;
      swiped.set(here, swipes);
      if (swipes <= 3 && me.swipe('up')) continue; // no more than three times: some lists never end
      await me.back();
      await wait(settling);
      if (page.length ? hasStrayed() : phone.left) break;
      returns.push(place());
      const lately = new Set(returns.slice(-6));
      if (returns.length < 6 || lately.size > 2) continue;
      // The steps of a registration have no way back.
      if (lately.size === 1 && appStore.rootRoute !== 'Register') troubles.push(`${here}: no way back`);
      if (lately.size === 2 && !page.length) {
        pressed.clear(); // a dialog asks again before the page closes: its button must be pressed once more
        returns.length = 0;
        continue;
      }
      break;
    }
    returns.length = 0;
    const name = nameOf(control).slice(0, 40).replaceAll('\n', ' ');
    const trouble = (what: string) => troubles.push(`${here}: "${name}": ${what}`);
    pressed.add(`${here}: ${kindOf(control)}`);
    done += 1;
    const began = Date.now();
    await me.tap(control);
    if (Date.now() - began > limit) trouble('the phone was blocked');
    await wait(settling);
    if (isField(control)) {
      const { y, height } = phone.window.place(control);
      if (y + height > phone.keyboard.top + 2) trouble('lies under the keyboard');
      phone.keyboard.blur();
    }
    for (const complaint of phone.complaints.splice(0)) trouble(complaint);
    await waitUntil(() => isDrawn(me) && !unreachableControls(me).length);
    if (!isDrawn(me)) trouble('nothing is drawn');
    for (const control of unreachableControls(me)) trouble(`then out of reach: ${control}`);
  }
  return troubles;
}
