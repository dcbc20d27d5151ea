import { expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { choiceText } from './fields';

test("a choice is shown in the reader's language, in whichever form it was stored", () => {
  const saved = ['SmokeALittle', 'smokeALittle', '偶尔一根', 'Social smoker', 'Pipe'];
  const read = () => saved.map((text) => choiceText('smoking', text));
  speak('en');
  expect(read()).toEqual([...Array(4).fill('Social smoker'), 'Pipe']);
  speak('zh');
  expect(read()).toEqual([...Array(4).fill('偶尔一根'), 'Pipe']);
});

test.each([
  ['annual_income', '100万以下', 'Less than a million'],
  ['asset', '0.5-1Million', '0.5-1 million'],
  ['smoking', 'ChainSmoker', 'I love my smokes'],
  ['drinking', '偶尔小酌', 'Rarely drink'],
  ['lifestyle', 'Whatever', 'Whatever'],
  ['lifestyle', null, ''],
] as const)('%s stored as "%s" reads "%s"', (field, stored, shown) => {
  speak('en');
  expect(choiceText(field, stored)).toBe(shown);
});
