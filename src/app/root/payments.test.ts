import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { payables } from '../../services/spending/payable';
import './payments';

test('every kind of payment is registered at the start, so that open payments of that kind are settled', () => {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((name) =>
    /\w\.tsx?$/.test(name),
  );
  const kinds = sources.flatMap((name) =>
    [...readFileSync(`src/${name}`, 'utf8').matchAll(/ payable(?:<.*>)?\(\{\s+kind: '(\w+)'/g)].map(
      ([, kind]) => kind,
    ),
  );
  expect([...payables.keys()].sort()).toEqual(kinds.sort());
  expect(kinds).toContain('gift');
});
