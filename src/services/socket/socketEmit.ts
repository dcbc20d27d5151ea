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

/** When the service last answered anything, by `monotonicNow`. */
let lastAnswer = 0;

let news: Promise<void> | undefined;

/**
 * A line that has just broken takes what is sent, and nobody gets it. The phone may have the news already and only have
 * to hear them, after a sleep above all. Those who wait for that go on in their order.
 */
const newsHeard = (): Promise<void> => {
  const hear = async () => {
    for (let turn = 0; turn < 3; turn++) await sleep(3);
    news = undefined;
  };
  news ??= hear();
  return news;
};

/** How a message goes out. */
export interface Way {
  /** Asked whenever it is about to go out. */
  isWanted?(): boolean;
  /** It has gone out before, in an earlier run of the app perhaps. */
  wasOut?: boolean;
  /**
   * Notes that it goes out now. From then on it may have arrived: it is said again for as long as it is wanted, beyond
   * the limit, too.
   */
  noteOut?(): Promise<unknown>;
}

interface Manner extends Way {
  /** Nobody waits for an answer. */
  noWait?: boolean;
  /** It costs diamonds: only the member sends it again. */
  once?: boolean;
}

/**
 * Sends an event and answers with the service's acknowledgement; while the socket is down, it waits for the
 * connection. When the line breaks before the answer, or says nothing for long, the event goes out again with the next
 * connection: each has an id of its own, so whoever has it already won't see it twice. The limit counts from the call.
 * A failure is final: sending again is the caller's decision.
 */
export async function socketEmit(
  event: string,
  data: unknown,
  { noWait, once, isWanted = () => true, wasOut = false, noteOut }: Manner = {},
): Promise<unknown> {
  const { appStore, selfStore } = createStores();
  const sender = selfStore.userInfo?.id;
  const start = monotonicNow();
  const { overtime } = config.socket;
  let isOut = wasOut;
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
      if (!isOut) record(Traffic.NotSent);
      reject(isOut ? new Error(tooLate) : disconnected);
    };
    /** Nothing goes out in the next member's name. */
    const mayGo = () => selfStore.userInfo?.id === sender && isWanted();
    const emit = () => {
      if (isOver) return;
      if (!mayGo()) return giveUp();
      // Later on, nobody would wait long enough to hear that it has been paid.
      if (once && (isOut || monotonicNow() - start > 0.75 * overtime)) return;
      isOut = true;
      record(Traffic.Emitted);
      appStore.socket!.emit(event, data, (answer) => {
        stop();
        lastAnswer = monotonicNow();
        record(Traffic.Acknowledged, answer);
        resolve(answer);
      });
      if (noWait) {
        stop();
        resolve(undefined);
      }
    };
    const go = async () => {
      if (isOut || !noteOut) return emit();
      // The next connection has all go anew, in their order.
      const { connectedAt } = appStore;
      const isSameLine = () => appStore.isSocketConnect && appStore.connectedAt === connectedAt;
      await newsHeard();
      if (isOver || !isSameLine()) return;
      if (!mayGo()) return giveUp();
      await noteOut().catch(() => {}); // a phone without room for the note sends all the same
      if (isSameLine()) emit();
    };
    /** A phone may hold a dead line for a minute, or hear the service over one that carries nothing back. */
    const doubt = (since: number) => {
      const isOld = appStore.isSocketConnect && appStore.connectedAt < since;
      const isSilent = monotonicNow() - lastAnswer > overtime / 4; // else it is only slow
      if (isOld && isSilent && mayGo()) appStore.replaceSocket(selfStore.token!);
    };

    const expire = () => {
      if (!isOut || !noteOut || !mayGo()) return giveUp();
      if (appStore.isSocketConnect) emit();
      watch();
    };
    const watch = () => {
      const since = monotonicNow();
      ends.push(
        awakeTimeout(overtime, expire),
        awakeTimeout(overtime / 2, () => doubt(since)),
      );
    };

    if (!appStore.socket) return giveUp();
    watch();
    ends.push(
      reaction(
        () => appStore.isSocketConnect,
        (isBack) => isBack && go(),
      ),
    );
    if (appStore.isSocketConnect) go();
  });
}

export const sendPrivetMsg = async (chat: Chat, way?: Way) =>
  socketEmit('private msg', socketPrivateMsgPolyfill.toSocket(chat), way);
export const sendClubMsg = async (chat: Chat, way?: Way) =>
  socketEmit('club msg', socketClubMsgPolyfill.toSocket(chat), way);
export const sendWorldMsg = async (chat: Chat, { isWanted }: Way = {}) =>
  socketEmit('world msg2', socketWorldMsgPolyfill.toSocket(chat), { isWanted, once: true });
export const sendPartyMsg = async (chat: Chat, way?: Way) =>
  socketEmit('party:message', socketPartyMsgPolyfill.toSocket(chat), way);
export const fetchWorldMsg = (pos: number | undefined, limit: number) =>
  socketEmit('worldchat:fetch', { pos, limit }, { noWait: true });
export const sendSpaceMsg = (from: string, to: string, msg: unknown) =>
  socketEmit('space msg', { from, to, msg });
