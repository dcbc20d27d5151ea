import { reaction, when } from 'mobx';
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

const disconnected = 'socket disconnect';

enum Traffic {
  Emitted = '0',
  NotSent = '2',
  Acknowledged = '3',
}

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
 * connection. When the line breaks before the answer, or has long been silent, the event goes out again with the next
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
  /** Nothing goes out in the next member's name. */
  const mayGo = () => selfStore.userInfo?.id === sender && isWanted();
  const record = (type: Traffic, resp?: unknown) =>
    debugRecorder.insertSocketData({ event, data, type, resp, time: dateTimeText(Date.now()) });
  const end = steadyNow() + config.socket.overtime;

  try {
    if (!appStore.socket) throw disconnected;
    await when(() => appStore.isSocketConnect, { timeout: config.socket.overtime });
    if (!mayGo()) throw disconnected;
  } catch {
    record(Traffic.NotSent);
    throw disconnected;
  }

  return new Promise((resolve, reject) => {
    const emit = () => {
      record(Traffic.Emitted);
      // Read only now: meanwhile, the app may have replaced a socket that had gone silent.
      appStore.socket!.emit(event, data, (answer) => {
        stop();
        record(Traffic.Acknowledged, answer);
        resolve(answer);
      });
    };
    const forget =
      !once &&
      reaction(
        () => appStore.isSocketConnect && mayGo(),
        (isBack) => isBack && emit(),
      );
    const stop = () => {
      clearTimeout(limit);
      clearTimeout(doubt);
      if (forget) forget();
    };
    const left = end - steadyNow();
    const limit = setTimeout(() => {
      stop();
      reject(new Error(tooLate));
    }, left);
    // A phone that has gone from one network to another may hold a dead line for a minute.
    const doubt = setTimeout(() => !once && mayGo() && appStore.reconnectSocket(selfStore.token!), left / 2);
    emit();
    if (noWait) {
      stop();
      resolve(undefined);
    }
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
