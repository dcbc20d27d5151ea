import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
  .map((file) => readFileSync(join('src', file), 'utf8'));

const aClass = /^(?:export )?(?:default )?(?:abstract )?class (\w+)[\s\S]*?^\}$/gm;
const nextMember = /\n(?= {2}[\w/])/;
/** Finds the fields that can lack a value: for all other fields, the compiler demands one. */
const mayBeUndefined = /^ {2}(?:\w+ )*(\w+)(?:[?!]:|: [\s\S]*\b(?:undefined|unknown)\b)/;
const hasValue = / =\s/;

test('every field of an observed class begins with a value: without one it is not observed', () => {
  const classes = sources
    .flatMap((source) => [...source.matchAll(aClass)])
    .filter(([body]) => /\bobserved\(\s*this\b/.test(body));
  const forgotten = classes.flatMap(([body, name]) =>
    body
      .split(nextMember)
      .filter((member) => !hasValue.test(member))
      .flatMap((member) => mayBeUndefined.exec(member)?.[1] ?? [])
      .map((field) => `${name}.${field}`),
  );
  expect(classes.length).toBeGreaterThan(40);
  expect(forgotten).toEqual([]);
});
