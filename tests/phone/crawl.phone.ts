import { expect, test } from 'vitest';
import { wander } from './wander';
import { freshWorlds, signIn, systems } from './world';

freshWorlds();

/** `npm run storm` presses everything there is. */
const presses = Number(process.env.PRESSES ?? 50);

test.each(systems)(
  '%s: whatever is pressed, a page is drawn and nothing fails',
  async (system) => {
    const me = await signIn('10001', { system });
    expect(await wander(me, presses)).toEqual([]);
  },
  60_000 + presses * 2000,
);
