import { reaction } from 'mobx';
import { config } from '../../core/config';
import { debugRecorder } from '../../core/debugRecorder';
import { createStores } from '../../core/registry';
import { steadyNow } from '../../core/steadyNow';
import type { Chat } from '../../models/chat/Chat';
import {
  socketClubMsgPolyfill,
  socketPartyMsgPolyfill,
  socketPrivateMsgPolyfill,
  socketWorldMsgPolyfill,
} from '../../models/chat/wire';
import { tooLate } from '../../platform/http/types';
import { dateTimeText } from '../../utils/time/dateTimeText';
import { whileAwake } from '../../utils/whileAwake';

const disconnected = 'socket disconnect';

enum Traffic {
  Emitted = '0',
  NotSent = '2',
  Acknowledged = '3',
}

/** When the service last answered anything, by `steadyNow`. */
let lastAnswer = 0;

/** Asked whenever it is about to go out. */
export type IsWanted = () => boolean;

interface Manner {
  /** Nobody waits for an answer. */
  noWait?: boolean;
  /** It costs diamonds: only the member sends it again. */
  once?: boolean;
  isWanted?: IsWanted;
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
  { noWait, once, isWanted = () => true }: Manner = {},
): Promise<unknown> {
  const { appStore, selfStore } = createStores();
  const sender = selfStore.userInfo?.id;
  const start = steadyNow();
  const { overtime } = config.socket;
  let isOut = false;
  const record = (type: Traffic, resp?: unknown) =>
    debugRecorder.insertSocketData({ event, data, type, resp, time: dateTimeText(Date.now()) });

  return new Promise((resolve, reject) => {
    const ends: (() => void)[] = [];
    const stop = () => {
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
      if (!mayGo()) return giveUp();
      // Later on, nobody would wait long enough to hear that it has been paid.
      if (once && (isOut || steadyNow() - start > 0.75 * overtime)) return;
      isOut = true;
      record(Traffic.Emitted);
      appStore.socket!.emit(event, data, (answer) => {
        stop();
        lastAnswer = steadyNow();
        record(Traffic.Acknowledged, answer);
        resolve(answer);
      });
      if (noWait) {
        stop();
        resolve(undefined);
      }
    };
    /** A phone may hold a dead line for a minute, or hear the service over one that carries nothing back. */
    const doubt = () => {
      const isOld = appStore.isSocketConnect && appStore.connectedAt < start;
      const isSilent = steadyNow() - lastAnswer > overtime / 4; // else it is only slow
      if (isOld && isSilent && mayGo()) appStore.replaceSocket(selfStore.token!);
    };

    if (!appStore.socket) return giveUp();
    ends.push(whileAwake(overtime, giveUp), whileAwake(overtime / 2, doubt));
    ends.push(
      reaction(
        () => appStore.isSocketConnect,
        (isBack) => isBack && emit(),
      ),
    );
    if (appStore.isSocketConnect) emit();
  });
}

export const sendPrivetMsg = async (chat: Chat, isWanted?: IsWanted) =>
  socketEmit('private msg', socketPrivateMsgPolyfill.toSocket(chat), { isWanted });
export const sendClubMsg = async (chat: Chat, isWanted?: IsWanted) =>
  socketEmit('club msg', socketClubMsgPolyfill.toSocket(chat), { isWanted });
export const sendWorldMsg = async (chat: Chat, isWanted?: IsWanted) =>
  socketEmit('world msg2', socketWorldMsgPolyfill.toSocket(chat), { isWanted, once: true });
export const sendPartyMsg = async (chat: Chat, isWanted?: IsWanted) =>
  socketEmit('party:message', socketPartyMsgPolyfill.toSocket(chat), { isWanted });
export const fetchWorldMsg = (pos: number | undefined, limit: number) =>
  socketEmit('worldchat:fetch', { pos, limit }, { noWait: true });
export const sendSpaceMsg = (from: string, to: string, msg: unknown) =>
  socketEmit('space msg', { from, to, msg });
