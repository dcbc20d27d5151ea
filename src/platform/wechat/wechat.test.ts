import { expect, test, vi } from 'vitest';
import { setAppState } from '../appState/index.node';

const shareToSession = vi.fn();
vi.mock('expo', () => ({ requireOptionalNativeModule: () => ({ shareToSession }) }));

test('sharing ends with the result from WeChat, or when the member returns without one', async () => {
  const { wechat } = await import('./index.ts');
  const share = () => wechat.share({ type: 'imageUrl', imageUrl: '' }, 'chat');
  shareToSession.mockResolvedValueOnce({ errCode: 0 }).mockResolvedValueOnce({ errCode: -2 });
  expect([await share(), await share()]).toEqual([true, false]);

  vi.useFakeTimers();
  shareToSession.mockReturnValue(new Promise(() => {}));
  const ended = vi.fn();
  share().then(ended);
  setAppState('active'); // the phone asked whether the app may open WeChat: the member hasn't left yet
  await vi.advanceTimersByTimeAsync(5000);
  expect(ended).not.toHaveBeenCalled();
  setAppState('background');
  setAppState('active');
  await vi.advanceTimersByTimeAsync(5000);
  expect(ended).toHaveBeenCalledWith(undefined);
});
