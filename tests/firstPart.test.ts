import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

const endings = ['.web.ts', '.web.tsx', '.ts', '.tsx', '/index.web.ts', '/index.ts', '/index.tsx'];

const routes = readdirSync('src/screens')
  .map((feature) => `src/screens/${feature}/routes.ts`)
  .filter((file) => existsSync(file));

/** The modules that a module imports statically. Types are no modules, and `import()` is loaded later. */
function neededBy(file: string): string[] {
  const code = readFileSync(file, 'utf8');
  if (file === 'src/screens/routes.ts') return routes;
  const statements = code.matchAll(/^(?:import|export) (?!type )(?:[^'";]* from )?'([^']+)';$/gm);
  return [...statements].map(([, name]) => {
    const path = join(dirname(file), name);
    return name.startsWith('.') ? path + endings.find((ending) => existsSync(path + ending)) : name;
  });
}

test('the first part of the app for browsers contains no code that only members need', () => {
  const chains = new Map([['index.ts', 'index.ts']]);
  for (const [file, chain] of chains)
    if (existsSync(file))
      for (const needed of neededBy(file))
        if (!chains.has(needed)) chains.set(needed, `${needed} < ${chain}`);

  const onlyForMembers =
    /^src\/(app\/members|db|services\/(chat|socket|spending))|^(expo-sqlite|socket\.io-client)/;
  expect(chains.size).toBeGreaterThan(100);
  expect([...chains].filter(([file]) => onlyForMembers.test(file)).map(([, chain]) => chain)).toEqual([]);
});
