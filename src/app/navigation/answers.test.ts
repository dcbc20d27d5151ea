import { expect, test } from 'vitest';
import { answer, answerOf, endWaiting } from './answers';

const stack = (...keys: string[]) => ({
  routes: [{ key: 'App', state: { routes: keys.map((key) => ({ key })) } }],
});

test('the answer of a page resolves its promise; a page that was left or never opened resolves to undefined', async () => {
  const [chosen, left, never] = ['Pet', 'Sport', 'Nowhere'].map(answerOf);
  endWaiting(stack('Root', 'Pet', 'Sport'));
  endWaiting(stack('Root', 'Pet'));
  answer('Pet', 'cat');
  endWaiting(stack('Root'));
  expect(await Promise.all([chosen, left, never])).toEqual(['cat', undefined, undefined]);
});
