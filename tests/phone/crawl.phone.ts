import { expect, test } from 'vitest';
import type { createStores as CreateStores } from '../../src/core/registry';
import type { Hands } from './hands';
import { samplePages } from './pages';
import { pressAll } from './pressAll';
import { enter, freshWorlds, service, signIn, systems } from './world';

freshWorlds();

/** How many controls the test presses: with `npm run storm`, all of them. */
const presses = Number(process.env.PRESSES ?? 50);

test.each(systems)(
  '%s: every press leads to a page with content, and nothing fails',
  async (system) => {
    const me = await signIn('10001', { system });
    expect(await pressAll(me, presses)).toEqual([]);
  },
  60_000 + presses * 2000,
);

/** The parts of a test, each with its own service: a press on one page may delete what another page shows. */
const parts = systems.flatMap((system) => [0, 1, 2, 3, 4, 5].map((part) => [system, part] as const));

test.runIf(process.env.PRESSES).each(parts)(
  '%s: every control on every page works, part %i',
  async (system, part) => {
    const me = await signIn('10001', { system });
    const pages = Object.entries(await samplePages(me)) as Parameters<Hands['open']>[];
    const troubles: string[] = [];
    for (const page of pages.filter((_, at) => at % 6 === part))
      troubles.push(...(await pressAll(me, Math.min(presses, 100), ...page)));
    expect(troubles).toEqual([]);
  },
  1_800_000,
);

/** The member's record at different steps of the registration. */
const steps: Parameters<typeof service.control.change>[1][] = [
  { flag_check: 0, gender: null },
  { flag_check: 0, gender: 0, register_steps: [{ step: 2 }, { step: 3 }] },
  { flag_check: 1 },
  { flag_check: -1 },
];

test.runIf(process.env.PRESSES).each(steps)(
  'every control works for an applicant with %o',
  async (step) => {
    service.control.change('10041', step);
    const me = await enter('10041', { system: 'android' });
    const { appStore } = me.phone.exported<typeof CreateStores>('createStores')();
    await me.until('The first step', () => appStore.rootRoute === 'Register');
    for (let taken = 0; taken < 3; taken++) me.phone.takePicture(900, 1200);
    expect(await pressAll(me, Math.min(presses, 60))).toEqual([]);
  },
  300_000,
);
