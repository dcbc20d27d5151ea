import { reaction } from 'mobx';
import { config } from '../../core/config';
import { debugRecorder } from '../../core/debugRecorder';
import { monotonicNow } from '../../core/monotonicNow';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import type { Chat } from '../../models/chat/Chat';
import {
  socketClubMsgPolyfill,
  socketPartyMsgPolyfill,
  socketPrivateMsgPolyfill,
  socketWorldMsgPolyfill,
} from '../../models/chat/wire';
import { tooLate } from '../../platform/http/types';
import { awakeTimeout } from '../../utils/awakeTimeout';
import { dateTimeText } from '../../utils/time/dateTimeText';

const disconnected = 'socket disconnect';

enum Traffic {
  Emitted = '0',
  NotSent = '2',
  Acknowledged = '3',
}

let lastAcknowledgedAt = 0;

let eventsHandled: Promise<void> | undefined;

/**
 * Lets the pending events of the socket run first. After a sleep, one of them may tell that the connection
 * broke: a message that is emitted before would be lost. All callers share one promise, and so keep their
 * order.
 */
const afterPendingEvents = (): Promise<void> => {
  const handle = async () => {
    for (let turn = 0; turn < 3; turn++) await sleep(3);
    eventsHandled = undefined;
  };
  eventsHandled ??= handle();
  return eventsHandled;
};

export interface MessageOptions {
  /** Called before the message is emitted; false gives it up. */
  isWanted?(): boolean;
  /** The message was emitted before, perhaps by an earlier run of the app. */
  wasEmitted?: boolean;
  /**
   * Stores that the message is emitted now. From then on it may have arrived: it is emitted again for as long
   * as it is wanted, even after the time limit.
   */
  noteEmission?(): Promise<unknown>;
}

interface EmitOptions extends MessageOptions {
  /** `socketEmit` resolves without waiting for the acknowledgement. */
  noWait?: boolean;
  /** For events that cost diamonds: they are emitted once, and only the member can send them again. */
  once?: boolean;
}

/**
 * Emits an event and resolves with the service's acknowledgement; while the socket is down, it waits for the
 * connection. When the connection breaks before the acknowledgement, or is silent for long, the event is
 * emitted again over the next connection. Each event has an id, so nobody sees it twice. The time limit
 * counts from the call. A rejection is final: sending again is the caller's decision.
 */
export async function socketEmit(
  event: string,
  data: unknown,
  { noWait, once, isWanted = () => true, wasEmitted = false, noteEmission }: EmitOptions = {},
): Promise<unknown> {
  const { appStore, selfStore } = createStores();
  const sender = selfStore.userInfo?.id;
  const start = monotonicNow();
  const { overtime } = config.socket;
  let isEmitted = wasEmitted;
  let isOver = false;
  const record = (type: Traffic, resp?: unknown) =>
    debugRecorder.insertSocketData({ event, data, type, resp, time: dateTimeText(Date.now()) });

  return new Promise((resolve, reject) => {
    const ends: (() => void)[] = [];
    const stop = () => {
      isOver = true;
      for (const end of ends) end();
    };
    const giveUp = () => {
      stop();
      if (!isEmitted) record(Traffic.NotSent);
      reject(isEmitted ? new Error(tooLate) : disconnected);
    };
    /** Nothing is emitted in the name of a member who has signed in meanwhile. */
    const mayEmit = () => selfStore.userInfo?.id === sender && isWanted();
    const emit = () => {
      if (isOver) return;
      if (!mayEmit()) return giveUp();
      // A paid event isn't emitted late: the time limit might end before the service says that it was paid.
      if (once && (isEmitted || monotonicNow() - start > 0.75 * overtime)) return;
      isEmitted = true;
      record(Traffic.Emitted);
      appStore.socket!.emit(event, data, (answer) => {
        stop();
        lastAcknowledgedAt = monotonicNow();
        record(Traffic.Acknowledged, answer);
        resolve(answer);
      });
      if (noWait) {
        stop();
        resolve(undefined);
      }
    };
    const noteAndEmit = async () => {
      if (isEmitted || !noteEmission) return emit();
      // If the connection changes meanwhile, the reaction below emits all events again, in their order.
      const { connectedAt } = appStore;
      const isSameLine = () => appStore.isSocketConnect && appStore.connectedAt === connectedAt;
      await afterPendingEvents();
      if (isOver || !isSameLine()) return;
      if (!mayEmit()) return giveUp();
      await noteEmission().catch(() => {}); // when the phone is full, the message is emitted all the same
      if (isSameLine()) emit();
    };
    /** Replaces a dead connection. The phone may notice only after a minute that nothing gets through. */
    const replaceIfDead = (since: number) => {
      const isOld = appStore.isSocketConnect && appStore.connectedAt < since;
      const isSilent = monotonicNow() - lastAcknowledgedAt > overtime / 4; // else the service is just slow
      if (isOld && isSilent && mayEmit()) appStore.replaceSocket(selfStore.token!);
    };

    const expire = () => {
      if (!isEmitted || !noteEmission || !mayEmit()) return giveUp();
      if (appStore.isSocketConnect) emit();
      watch();
    };
    const watch = () => {
      const since = monotonicNow();
      ends.push(
        awakeTimeout(overtime, expire),
        awakeTimeout(overtime / 2, () => replaceIfDead(since)),
      );
    };

    if (!appStore.socket) return giveUp();
    watch();
    ends.push(
      reaction(
        () => appStore.isSocketConnect,
        (isBack) => isBack && noteAndEmit(),
      ),
    );
    if (appStore.isSocketConnect) noteAndEmit();
  });
}

export const sendPrivetMsg = async (chat: Chat, options?: MessageOptions) =>
  socketEmit('private msg', socketPrivateMsgPolyfill.toSocket(chat), options);
export const sendClubMsg = async (chat: Chat, options?: MessageOptions) =>
  socketEmit('club msg', socketClubMsgPolyfill.toSocket(chat), options);
export const sendWorldMsg = async (chat: Chat, { isWanted }: MessageOptions = {}) =>
  socketEmit('world msg2', socketWorldMsgPolyfill.toSocket(chat), { isWanted, once: true });
export const sendPartyMsg = async (chat: Chat, options?: MessageOptions) =>
  socketEmit('party:message', socketPartyMsgPolyfill.toSocket(chat), options);
export const fetchWorldMsg = (pos: number | undefined, limit: number) =>
  socketEmit('worldchat:fetch', { pos, limit }, { noWait: true });
export const sendSpaceMsg = (from: string, to: string, msg: unknown) =>
  socketEmit('space msg', { from, to, msg });
