import { config } from '../../core/config';
import { Flag } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { type EventConfig, eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { VideoCallCloseType as End } from '../../models/call';
import { calls } from '../../platform/calls';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { isStranger } from '../user/friendList';
import { type Exchange, sendSignal } from './signals';
import { VideoSession } from './VideoSession';

/** A signal of the other phone about a call, with the time at which the service passed it on. */
export interface RtcSignal {
  event: string;
  from: string;
  timestamp: number;
  clientData: Exchange & { sessionId: string };
}

const ageOf = ({ timestamp }: RtcSignal) => TimeUtils.now() - timestamp;

/** Adds a call that never rang on this phone to the private chat. */
const missed = (type: End, { from, timestamp, clientData }: RtcSignal) =>
  eventConfig.emitVideoCallCloseEvent(from, type, Flag.no, 0, Flag.no, timestamp, clientData.sessionId);

/**
 * Calls whose first signal has arrived. If the caller had a bad connection, the signal may come again when
 * the call is long over.
 */
const receivedCalls = resetAtSignOut(new Set<string>());

/** `age`: how long the caller has been waiting, by the service's clock. */
function startRinging(caller: string, sessionId: string, age: number): void {
  const { videoCallStore } = createStores();
  videoCallStore.setSession(new VideoSession(caller, 'ringing', sessionId, Math.max(age, 0)));
  videoCallStore.showWindow();
}

/** Rings for a call. The signal isn't trusted about the caller: name and grade come from the service. */
function ring(signal: RtcSignal, isLive: boolean): void {
  const { videoCallStore: store } = createStores();
  const { from, clientData } = signal;
  const { sessionId } = clientData;
  const call = `${from}/${sessionId}`;
  if (isStranger(from) || receivedCalls.has(call)) return;
  receivedCalls.add(call);
  const age = ageOf(signal);
  if (!isLive || age > config.videoCallOvertime) return missed(End.Timeout, signal);
  if (store.session || !calls.available) {
    missed(End.Timeout, signal);
    sendSignal('decline', from, { sessionId });
    return;
  }
  startRinging(from, sessionId, age);
}

/**
 * Rings again for a call that was ringing when the app ended, such as by a reload in a browser. Returns false
 * if none was ringing, or if the caller has given up since. `note` is the stored state of the last call.
 */
export function ringAgain(note: NonNullable<EventConfig['videoCallCloseEvent']>): boolean {
  const { target, type, isRequest, timestamp, sessionId } = note;
  const age = TimeUtils.now() - timestamp;
  const wasRinging = type === End.Timeout && isRequest === Flag.no;
  if (!wasRinging || Math.abs(age) > config.videoCallOvertime || !calls.available) return false;
  receivedCalls.add(`${target}/${sessionId}`);
  startRinging(target, sessionId, age);
  return true;
}

/** Handles signals about unknown calls: the app may have ended since the call began. */
const unknownCallHandlers: Record<string, (signal: RtcSignal) => void> = {
  cancel: (signal) => missed(End.Cancel, signal),
  accept: ({ from, clientData: { sessionId } }) =>
    sendSignal('hangup', from, { sessionId, duration: -1, isRequest: Flag.yes }),
};

/** Logs and drops signals that can't be read: the service would repeat them with every connection. */
export function onRtcSocketEvent(received: RtcSignal, isLive = true): void {
  try {
    const signal = { ...received, from: String(received.from) };
    const { event, from, timestamp, clientData } = signal;
    const { sessionId } = clientData;
    if (typeof sessionId !== 'string') throw 'a call without an id';
    const session = createStores().videoCallStore.openSession;
    if (event === 'call') ring(signal, isLive);
    else if (session?.isEqual(from, sessionId)) session.onSignal(event, clientData, timestamp);
    else unknownCallHandlers[event]?.(signal);
  } catch (failure) {
    logError('Socket rtc error:', failure);
  }
}

/**
 * Handles call signals from the time offline, oldest first. Of a cancelled call, only `cancel` counts. All
 * other calls count as missed, even if the caller may still be waiting: if the caller's app has ended, nobody
 * cancels the call.
 */
export function onRtcOfflineSocketEvent(signals: RtcSignal[]): void {
  const withdrawn = new Set(
    signals.filter(({ event }) => event === 'cancel').map(({ clientData }) => clientData?.sessionId),
  );
  for (const signal of signals)
    if (signal.event !== 'call' || !withdrawn.has(signal.clientData?.sessionId))
      onRtcSocketEvent(signal, false);
}
