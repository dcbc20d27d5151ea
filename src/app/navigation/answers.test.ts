import { expect, test } from 'vitest';
import { answer, answerOf, resolveClosedPages } from './answers';

const stack = (...keys: string[]) => ({
  routes: [{ key: 'App', state: { routes: keys.map((key) => ({ key })) } }],
});

test('the answer of a page resolves its promise; a page that was left or never opened resolves to undefined', async () => {
  const [chosen, left, never] = ['Pet', 'Sport', 'Nowhere'].map(answerOf);
  resolveClosedPages(stack('Root', 'Pet', 'Sport'));
  resolveClosedPages(stack('Root', 'Pet'));
  answer('Pet', 'cat');
  resolveClosedPages(stack('Root'));
  expect(await Promise.all([chosen, left, never])).toEqual(['cat', undefined, undefined]);
});
