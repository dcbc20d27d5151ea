import { expect, test } from 'vitest';
import { toasts } from './toasts';

test('what became of something waits to be read; a hint comes at once, and goes for anything else', () => {
  const shown = () => toasts.waiting.map(({ text }) => text);
  toasts.add('try again', 'meanwhile');
  toasts.add('looking for your payment', 'meanwhile');
  expect(shown()).toEqual(['looking for your payment']);
  toasts.add('paid', 'success');
  toasts.add('no answer', 'danger');
  toasts.press(() => toasts.add('name it first', 'danger'));
  expect(shown()).toEqual(['name it first', 'paid', 'no answer']);
  toasts.add('no answer', 'danger');
  expect(shown()).toEqual(['paid', 'no answer']);
  toasts.remove(toasts.waiting[0]);
  expect(shown()).toEqual(['no answer']);
  toasts.add('try again', 'meanwhile');
  toasts.endMeanwhile();
  expect(shown()).toEqual(['no answer']);
});
