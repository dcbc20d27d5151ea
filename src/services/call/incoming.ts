import { config } from '../../core/config';
import { Flag } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { VideoCallCloseType } from '../../models/call';
import type { UserBase } from '../../models/user/UserBase';
import type { Exchange } from '../../stores/call/VideoCallStore';
import { checkFriend } from '../../utils/friendList';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { openWindow } from './openWindow';
import { exchange, handOver, showCamera, tell } from './signals';

/** What the other phone says about a call, with the time at which the service passed it on. */
export interface RtcSignal {
  event: string;
  from: string;
  timestamp: number;
  clientData: Exchange & { user?: UserBase; isRequest?: Flag };
}

const store = () => createStores().videoCallStore;
const ageOf = ({ timestamp }: RtcSignal) => TimeUtils.now() - timestamp;

const handlers: Record<string, (signal: RtcSignal) => void> = {
  call(signal) {
    const { from, timestamp, clientData } = signal;
    const { sessionId, user } = clientData;
    if (!checkFriend(from) || store().session?.isEqual(from, sessionId)) return; // the second: it came twice
    if (ageOf(signal) > config.videoCallOvertime) {
      eventConfig.emitVideoCallCloseEvent(from, VideoCallCloseType.Timeout, Flag.no, 0, Flag.no, timestamp);
      return;
    }
    if (user) createStores().userStore.setUserBySocket({ ...user, id: from });
    if (store().onRequest(from, sessionId, timestamp)) openWindow(store().session);
    else tell('decline', from, { sessionId });
  },

  accept: ({ from, timestamp, clientData }) =>
    void store().onResponse(from, clientData.sessionId, true, timestamp),
  decline: ({ from, timestamp, clientData }) =>
    void store().onResponse(from, clientData.sessionId, false, timestamp),

  exchange({ from, clientData }) {
    const session = store().session!;
    store()
      .onExchange(
        from,
        clientData,
        () => handOver(session),
        (sdp) => exchange(session, { sdp }),
        (flag) => showCamera({ session, flag }),
      )
      .catch(() => {}); // a line that doesn't come about ends by itself
  },

  cancel: ({ from, timestamp, clientData }) =>
    store().onCancle(from, clientData.sessionId, clientData.isRequest ?? Flag.no, timestamp),
  hangup: ({ from, clientData }) => store().onHangup(from, clientData.sessionId),
};

/** Another phone's nonsense is written down and dropped, or the service would bring it again at every connection. */
export function onRtcSocketEvent(signal: RtcSignal): void {
  try {
    handlers[signal.event]?.({ ...signal, from: String(signal.from) });
  } catch (failure) {
    logError(`Socket rtc error:${failure}`);
  }
}

/**
 * What was missed, oldest first. A call that was withdrawn leaves the withdrawal alone; one that may still ring on
 * the other side is not taken up any more.
 */
export function onRtcOfflineSocketEvent(signals: RtcSignal[]): void {
  const withdrawn = new Set(
    signals.filter(({ event }) => event === 'cancel').map(({ clientData }) => clientData?.sessionId),
  );
  for (const signal of signals) {
    const isOver = ageOf(signal) > config.videoCallOvertime && !withdrawn.has(signal.clientData?.sessionId);
    if (signal.event !== 'call' || isOver) onRtcSocketEvent(signal);
  }
}
