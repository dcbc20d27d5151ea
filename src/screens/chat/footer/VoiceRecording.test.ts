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
  ['a short word', 0.9, 0, true, undefined],
  ['a sentence', 3.7, 100, true, 3],
  ['a sentence that was pulled away', 3.7, 101, true, undefined],
  ['a sentence when the app goes to the background', 3.7, 0, false, undefined],
  ['what reached the limit, wherever the finger is', 60.1, 300, true, 60],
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
