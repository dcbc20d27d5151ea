import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';

/** Finds types that `import('…')` takes from a layer above. The linter finds all other imports from there. */
const typeFromAbove = /import\('[^']*\/(?:app|screens|components|stores|services|registry)\b/;

test('no layer below the stores takes a type from above by `import()`', () => {
  const sources = ['api', 'core', 'db', 'i18n', 'models', 'platform', 'utils'].flatMap((layer) =>
    readdirSync(join('src', layer), { recursive: true, encoding: 'utf8' })
      .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
      .map((file) => join('src', layer, file)),
  );
  expect(sources.length).toBeGreaterThan(300);
  expect(sources.filter((file) => typeFromAbove.test(readFileSync(file, 'utf8')))).toEqual([]);
});
