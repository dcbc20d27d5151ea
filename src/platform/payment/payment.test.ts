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
])(
  'when the module returns %s with the error %o, the payment resolves to %s',
  async (returned, error, result) => {
    const { payment } = await import('./index.ts');
    createPayment.mockImplementationOnce((_, done) => done(returned, error));
    expect(await payment.pay({})).toBe(result);
  },
);

test('a payment without a result ends when the member returns from the bank’s app', async () => {
  const { payment } = await import('./index.ts');
  vi.useFakeTimers();
  const ended = vi.fn();
  payment.pay({}).then(ended);
  setAppState('background');
  await vi.advanceTimersByTimeAsync(600_000);
  expect(ended).not.toHaveBeenCalled(); // the member may still be typing his password in the bank's app
  setAppState('active');
  await vi.advanceTimersByTimeAsync(5000);
  expect(ended).toHaveBeenCalledWith(undefined);
  vi.useRealTimers();
});
