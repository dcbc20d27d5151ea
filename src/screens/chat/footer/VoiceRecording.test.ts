import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Service, startService } from '../../../../service/service';
import { type Client, newClient } from '../../../../tests/client';
import type { VoiceRecording } from './VoiceRecording';

let service: Service;
let client: Client;
let recording: VoiceRecording;
let microphone: { seconds: number };
const send = vi.fn();
beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
  client = await newClient(service);
  ({ microphone } = await import('../../../platform/recorder/index.node'));
  recording = new (await import('./VoiceRecording')).VoiceRecording(send);
});
afterAll(async () => {
  client.kill();
  await service.stop();
});

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test.each([
  ['a recording of less than a second is discarded', 0.9, 0, true, undefined],
  ['a recording of a few seconds is sent', 3.7, 100, true, 3],
  ['a recording is discarded if the finger has moved away', 3.7, 101, true, undefined],
  ['a recording is discarded if the app goes to the background', 3.7, 0, false, undefined],
  ['a recording that reaches the limit is sent, wherever the finger is', 60.1, 300, true, 60],
])('%s', async (_, seconds, distance, keep, sent) => {
  send.mockClear();
  microphone.seconds = seconds;
  recording.press();
  await wait(150);
  recording.move(distance);
  recording.end(keep);
  await wait(50);
  expect(send.mock.calls.map(([, length]) => length)).toEqual(sent ? [sent] : []);
});

test('whoever has spoken reads it when her recording is lost', async () => {
  const { recorder } = await import('../../../platform/recorder/index.node');
  const { ui } = await import('../../../core/ui');
  const toast = vi.spyOn(ui, 'toast');
  vi.spyOn(recorder, 'stop').mockRejectedValueOnce(new Error('No encoder could be loaded'));
  microphone.seconds = 2;
  recording.press();
  await wait(150);
  recording.end(true);
  await vi.waitFor(() => expect(toast).toHaveBeenCalledTimes(1));
});

test('a tap records nothing, and a press right after it does', async () => {
  send.mockClear();
  microphone.seconds = 2;
  recording.press();
  recording.end(true);
  recording.press();
  await wait(300);
  recording.end(true);
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(1));
});

test('a recording that an incoming call interrupts is discarded', async () => {
  send.mockClear();
  microphone.seconds = 3;
  const { videoCallStore } = client.stores;
  recording.press();
  await wait(150);
  videoCallStore.setModalVisible(true);
  recording.release();
  videoCallStore.setModalVisible(false);
  await wait(50);
  expect(send).not.toHaveBeenCalled();

  recording.press();
  await wait(150);
  recording.release();
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(1));
});
