import { setTimeout as wait } from 'node:timers/promises';
import type { createStores as CreateStores } from '../../src/core/registry';
import { en } from '../../src/i18n/en';
import { zh } from '../../src/i18n/zh';
import { type Hands, nameOf, roleOf } from './hands';
import { isField, type View } from './native/views';
import { outside } from './places';

/** Milliseconds for a page to come, and the longest that a touch may keep the phone busy. */
const settling = 300;
const limit = 5000;

/** A page may still be on its way. */
async function calm(look: () => unknown): Promise<void> {
  for (let looks = 0; looks < 10 && !look(); looks++) await wait(settling);
}

type OnePage = Parameters<Hands['open']>;

const ownWords = new Set<string>([en, zh].flatMap((words) => Object.values(words)));
/** They end the walk. */
const leaveAlone = new Set<string>([en.logout, zh.logout]);

/** Away from the page: pressed when all else has been. */
const leads = (view: View) => roleOf(view) === 'tab' || [en.backApp, zh.backApp].includes(nameOf(view));

/** Words, a picture that says something, or a painted button. */
const isDrawn = ({ seen, controls }: Hands) =>
  seen().some(({ name }) => /Text|Image|Video/.test(name)) || controls().some((view) => !leads(view));

/**
 * Presses one control after another, each kind of them once on each page, and goes back where nothing new is left.
 * Told of a page, it opens that and returns there from wherever a control leads, until all has been pressed.
 * Answers what went wrong, and where.
 */
export async function wander(me: Hands, presses: number, ...page: [] | OnePage): Promise<string[]> {
  const { phone } = me;
  const { appStore } = phone.exported<typeof CreateStores>('createStores')();
  const pressed = new Set<string>();
  const troubles: string[] = [];
  const swiped = new Map<string, number>();

  const place = () => {
    const dialog = me.seen().findLast((view) => roleOf(view) === 'dialog');
    return [appStore.route?.current, dialog && nameOf(dialog).slice(0, 30)].filter(Boolean).join(', ');
  };
  /** The app's own words tell controls apart; what members have written doesn't. */
  const kindOf = (view: View) => {
    const { x, width, height } = phone.window.place(view);
    return ownWords.has(nameOf(view)) ? nameOf(view) : [roleOf(view), x, width, height].map(String).join();
  };
  const next = (here: string) =>
    me
      .controls()
      .filter((view) => !leaveAlone.has(nameOf(view)))
      .sort((a, b) => Number(leads(a)) - Number(leads(b)))
      .find((view) => !pressed.has(`${here}: ${kindOf(view)}`) && me.canTouch(view));

  const hasStrayed = () => page.length > 0 && appStore.route?.current !== page[0];
  const come = async () => {
    if (page.length) await me.open(...page);
    await calm(() => !hasStrayed());
    await wait(settling); // while it slides in, nothing lies where it will
  };
  await come();

  /** Where the ways back have led since something was pressed. */
  const fruitless: string[] = [];
  for (let done = 0; done < presses; ) {
    if (hasStrayed()) {
      await me.back();
      await wait(settling);
      if (hasStrayed()) await come();
    }
    if (hasStrayed()) {
      troubles.push(`${page[0]}: doesn't open over ${place()}`);
      break;
    }
    await calm(() => next(place()));
    const here = place();
    const control = next(here);
    if (!control) {
      const swipes = (swiped.get(here) ?? 0) + 1;
      swiped.set(here, swipes);
      if (swipes <= 3 && me.swipe('up')) continue; // some lists never end
      await me.back();
      await wait(settling);
      if (page.length ? hasStrayed() : phone.left) break;
      fruitless.push(place());
      const lately = new Set(fruitless.slice(-6));
      if (fruitless.length < 6 || lately.size > 2) continue;
      // The steps of a registration stay.
      if (lately.size === 1 && appStore.rootRoute !== 'Register') troubles.push(`${here}: no way back`);
      if (lately.size === 2 && !page.length) {
        pressed.clear(); // the page asks before it is left, and wants the same answer again
        fruitless.length = 0;
        continue;
      }
      break;
    }
    fruitless.length = 0;
    const name = nameOf(control).slice(0, 40).replaceAll('\n', ' ');
    const trouble = (what: string) => troubles.push(`${here}: "${name}": ${what}`);
    pressed.add(`${here}: ${kindOf(control)}`);
    done += 1;
    const began = Date.now();
    await me.tap(control);
    if (Date.now() - began > limit) trouble('the phone stood still');
    await wait(settling);
    if (isField(control)) {
      const { y, height } = phone.window.place(control);
      if (y + height > phone.keyboard.top + 2) trouble('lies under the keyboard');
      phone.keyboard.blur();
    }
    for (const complaint of phone.complaints.splice(0)) trouble(complaint);
    await calm(() => isDrawn(me) && !outside(me).length);
    if (!isDrawn(me)) trouble('nothing is drawn');
    for (const control of outside(me)) trouble(`then out of reach: ${control}`);
  }
  return troubles;
}
