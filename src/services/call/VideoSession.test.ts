import { reaction } from 'mobx';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { en } from '../../i18n/en';
import { VideoCallCloseType as End } from '../../models/call/enums';

const { Cancel, Decline, Hangup, Timeout } = End;

const phones = new Map<string, Phone>();
/**
 * The signals and responses that never arrive: "a: accept" is a signal from phone a, "to a: response to
 * accept" is the service's response to that signal.
 */
const lost = new Set<string>();
/** How long a signal or a response is on its way, in milliseconds. */
const delay = 50;

/** Starts a phone, with its own copy of the app's modules. */
async function phone(name: 'a' | 'b') {
  vi.resetModules();
  const other = name === 'a' ? 'b' : 'a';
  const { createStores } = await import('../../core/registry');
  const { eventConfig } = await import('../../core/eventConfig');
  const { VideoCallStore } = await import('../../stores/call/VideoCallStore');
  const { callDevice } = await import('../../platform/calls/index.node');
  const { videoCallService } = await import('./videoCallService');
  const store = new VideoCallStore();

  type Sent = { event: string; clientData: object };
  const emit = (_: string, { event, clientData }: Sent, answer: (answer: unknown) => void) => {
    if (!isHere() || lost.has(`${name}: ${event}`)) return;
    const signal = { event, from: name, timestamp: Date.now(), clientData: structuredClone(clientData) };
    setTimeout(() => phones.get(other)?.calls.onRtcSocketEvent(signal as never), delay);
    if (lost.has(`to ${name}: response to ${event}`)) return;
    setTimeout(() => isHere() && answer(/call|accept/.test(event) ? { iceServers: [] } : 's'), delay);
  };
  Object.assign(createStores(), {
    appStore: { socket: { emit }, isSocketConnect: true, translation: en },
    selfStore: {
      userInfo: { id: name, gender: 0, vip: 20 },
      isWoman: () => true,
      getUserBase: () => ({ id: name }),
      friendList: { list: [{ group: 'X', items: [{ user_id: other }] }] },
    },
    videoCallStore: store,
  });
  const toasts: unknown[] = [];
  const { ui } = await import('../../core/ui');
  Object.assign(ui, { toast: (text: unknown) => toasts.push(text) });
  const ends: End[] = [];
  reaction(
    () => eventConfig.videoCallCloseEvent,
    (event) => event && ends.push(event.type),
  );
  const self = { store, calls: videoCallService, device: callDevice, ends, toasts };
  const isHere = () => phones.get(name) === self;
  phones.set(name, self);
  return self;
}
type Phone = Awaited<ReturnType<typeof phone>>;

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

/** Cuts a phone off: it neither sends nor receives any more. The other one notices after a while. */
async function vanish(name: 'a' | 'b') {
  phones.delete(name);
  await seconds(5);
  for (const { device } of [a, b]) if (device.line?.state === 'connected') device.line.change('disconnected');
}

let a: Phone;
let b: Phone;
beforeEach(async () => {
  lost.clear();
  a = await phone('a');
  b = await phone('b');
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

async function ring() {
  void a.calls.request('b');
  await seconds(1);
}
async function talk() {
  await ring();
  await b.calls.response(true);
  await seconds(2);
  for (const { store, device } of [a, b]) {
    expect(store.session).toMatchObject({ state: 'talking', isShowRemoteRTCView: true });
    expect(device.tones).toEqual([]);
  }
}

interface Case {
  name: string;
  happens: () => Promise<unknown>;
  /** The number of seconds after which both members must be free for another call. */
  within: number;
  a: End[];
  b: End[];
}

const cases: Case[] = [
  { name: 'nobody answers', happens: ring, within: 34, a: [Timeout], b: [Cancel] },
  {
    name: 'the caller cancels, and the signal is lost',
    async happens() {
      lost.add('a: cancel');
      await ring();
      a.calls.cancel();
    },
    within: 34,
    a: [Cancel],
    b: [Timeout],
  },
  {
    name: 'the caller sees the call at once, and cancels it before the service has responded',
    async happens() {
      lost.add('to a: response to call');
      await ring();
      expect(a.store.isTranlateWrapVisible).toBe(true);
      a.calls.cancel();
    },
    within: 4,
    a: [Cancel],
    b: [Cancel],
  },
  {
    name: 'the caller vanishes while it rings',
    happens: () => ring().then(() => vanish('a')),
    within: 30,
    a: [Timeout],
    b: [Timeout],
  },
  {
    name: 'the called member vanishes while it rings',
    happens: () => ring().then(() => vanish('b')),
    within: 34,
    a: [Timeout],
    b: [Timeout],
  },
  {
    name: 'the called member vanishes right after answering',
    async happens() {
      await ring();
      await b.calls.response(true);
      await seconds(0.01);
      phones.delete('b');
    },
    within: 26,
    a: [Hangup],
    b: [Hangup],
  },
  {
    name: 'the caller vanishes right before the answer',
    async happens() {
      await ring();
      phones.delete('a');
      await b.calls.response(true);
    },
    within: 34,
    a: [Timeout],
    b: [Hangup],
  },
  {
    name: "the caller's app restarts, and then the other member answers",
    async happens() {
      await ring();
      a = await phone('a');
      await b.calls.response(true);
    },
    within: 4,
    a: [],
    b: [Hangup],
  },
  {
    name: 'one vanishes while they talk',
    happens: () => talk().then(() => vanish('a')),
    within: 11,
    a: [Hangup],
    b: [Hangup],
  },
  {
    name: 'one hangs up, and the signal is lost',
    async happens() {
      lost.add('b: hangup');
      await talk();
      b.calls.hangup();
      a.device.line?.change('disconnected');
    },
    within: 11,
    a: [Hangup],
    b: [Hangup],
  },
  {
    name: 'the service never confirms the call',
    async happens() {
      lost.add('to a: response to call');
      await ring();
    },
    within: 34,
    a: [Cancel],
    b: [Cancel],
  },
  {
    name: 'the call never leaves the phone',
    async happens() {
      lost.add('a: call');
      await ring();
    },
    within: 34,
    a: [Cancel],
    b: [Cancel],
  },
  {
    name: 'the refusal is lost',
    async happens() {
      lost.add('b: decline');
      await ring();
      await b.calls.response(false);
    },
    within: 34,
    a: [Timeout],
    b: [Decline, Cancel],
  },
  {
    name: 'both call at once',
    async happens() {
      void a.calls.request('b');
      void b.calls.request('a');
      await seconds(1);
      for (const { store } of [a, b])
        expect(store).toMatchObject({
          isTranlateWrapVisible: true,
          session: { lastVideoCallClose: { type: Decline } },
        });
    },
    within: 4,
    a: [Timeout, Decline],
    b: [Timeout, Decline],
  },
];

test.each(cases)('$name: both are free again', async ({ happens, within, ...ends }) => {
  await happens();
  await seconds(within);
  expect({ a: a.ends, b: b.ends }).toEqual({ a: ends.a, b: ends.b });
  for (const { store, device } of [a, b]) {
    expect(store).toMatchObject({ session: undefined, isModalVisible: false });
    expect(device).toMatchObject({ tones: [], camera: false, microphone: false });
  }
  lost.clear();
  if (!phones.has('a')) a = await phone('a');
  if (!phones.has('b')) b = await phone('b');
  await talk();
});

test.each(['to a: response to call', 'to b: response to accept', 'b: accept'])(
  'a call connects although a signal or response is lost: "%s"',
  async (signal) => {
    lost.add(signal);
    await ring();
    await b.calls.response(true);
    await seconds(8);
    for (const { store } of [a, b]) expect(store.session?.state).toBe('talking');
  },
);

test('a member reads that the other one hung up only if the connection was not lost', async () => {
  const { endOf } = await import('../../screens/call/whatToShow');
  await talk();
  const finished = b.store.session!;
  a.calls.hangup();
  await seconds(4);
  await talk();
  const lostCall = b.store.session!;
  await vanish('a');
  await seconds(11);
  expect([finished, lostCall].map(endOf)).toEqual(['userHungUpTip', 'callLostTip']);
});

describe('the own camera and microphone', () => {
  test('settings that the member changed while they were opening apply from the start', async () => {
    b.device.opensIn = 3000;
    await ring();
    await b.calls.response(true);
    await seconds(1);
    b.calls.setMute(true);
    b.calls.setCameraOpen(false);
    await seconds(4);
    expect(b.device).toMatchObject({ camera: false, microphone: false });
    expect(b.store.session).toMatchObject({ isMuted: true, isOpenCamera: false });
    expect(a.store.session).toMatchObject({ state: 'talking', isShowRemoteRTCView: false });
  });

  test('without a camera the call has sound, and the other side is told', async () => {
    a.device.hasCamera = false;
    await ring();
    await b.calls.response(true);
    await seconds(2);
    expect(a.device).toMatchObject({ camera: false, microphone: true });
    expect(a.store.session).toMatchObject({ isOpenCamera: false, isShowRemoteRTCView: true });
    expect(b.store.session).toMatchObject({ state: 'talking', isTargetShowCamera: false });
  });

  test.each([
    ['blocked', 'unheardBlocked'],
    ['missing', 'unheardNoMicrophone'],
  ] as const)(
    'a caller with a %s microphone is told so when the call begins, and the call goes on',
    async (state, text) => {
      a.device.microphoneState = state;
      await ring();
      expect(a.toasts).toEqual([]);
      await b.calls.response(true);
      await seconds(2);
      expect([a.toasts, b.toasts]).toEqual([[en[text]], []]);
      expect(a.store.session).toMatchObject({ state: 'talking', isMuted: true });
      a.calls.setMute(false);
      await seconds(1);
      expect(a.toasts).toEqual([en[text], en[text]]);
      expect(a.store.session).toMatchObject({ isMuted: true });
    },
  );

  test('a member whose microphone is unplugged during a call is told so, and heard once it is back', async () => {
    await talk();
    a.device.microphoneState = 'missing';
    a.device.onMicrophoneLost();
    await seconds(0);
    expect([a.toasts, a.store.session?.isMuted]).toEqual([[en.unheardNoMicrophone], true]);
    a.device.microphoneState = 'works';
    a.calls.setMute(false);
    await seconds(0);
    expect([a.toasts.length, a.store.session?.isMuted, a.device.microphone]).toEqual([1, false, true]);
  });
});
