import { expect, test } from 'vitest';
import { toasts } from './toasts';

test('results are shown one after the other; a hint is shown at once, and any other message replaces it', () => {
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

test('a new attempt removes failures of the same operation, and no other message', () => {
  for (const toast of toasts.waiting) toasts.remove(toast);
  toasts.add('canceled', 'danger', 'purchase');
  toasts.add('your gift went through', 'success');
  toasts.add('wrong code', 'danger', 'POST /users/verify_code');
  toasts.removeAbout('purchase');
  expect(toasts.waiting.map(({ text }) => text)).toEqual(['your gift went through', 'wrong code']);
});
