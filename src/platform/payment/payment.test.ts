import { expect, test, vi } from 'vitest';
import { setAppState } from '../appState/index.node';

const createPayment = vi.fn();
vi.mock('expo', () => ({ requireOptionalNativeModule: () => ({ createPayment }) }));
vi.mock('react-native', () => ({ Platform: { OS: 'android' } }));

test.each([
  ['success', null, 'success'],
  ['{"pay_result":"cancel"}', null, 'cancel'],
  [null, { message: 'User cancelled the operation' }, 'cancel'],
  ['{"pay_result":"fail"}', null, undefined],
])('the module answers %s, %o: %s', async (answer, error, result) => {
  const { payment } = await import('./index.ts');
  createPayment.mockImplementationOnce((_, done) => done(answer, error));
  expect(await payment.pay({})).toBe(result);
});

test('a payment ends when the member comes back from the bank and no result follows', async () => {
  const { payment } = await import('./index.ts');
  vi.useFakeTimers();
  const ended = vi.fn();
  payment.pay({}).then(ended);
  setAppState('background');
  await vi.advanceTimersByTimeAsync(600_000);
  expect(ended).not.toHaveBeenCalled(); // still there, typing his password
  setAppState('active');
  await vi.advanceTimersByTimeAsync(5000);
  expect(ended).toHaveBeenCalledWith(undefined);
  vi.useRealTimers();
});
