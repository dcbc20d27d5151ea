import { when } from 'mobx';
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

/**
 * Sends an event and answers with the service's acknowledgement; while the socket is down, it waits for the
 * connection. The limit counts from the call. A failure is final: sending again is the caller's decision.
 */
export async function socketEmit(event: string, data: unknown, noWait = false): Promise<unknown> {
  const { appStore, selfStore } = createStores();
  const sender = selfStore.userInfo?.id;
  const record = (type: Traffic, resp?: unknown) =>
    debugRecorder.insertSocketData({ event, data, type, resp, time: dateTimeText(Date.now()) });
  const end = steadyNow() + config.socket.overtime;

  try {
    if (!appStore.socket) throw disconnected;
    await when(() => appStore.isSocketConnect, { timeout: config.socket.overtime });
    if (selfStore.userInfo?.id !== sender) throw disconnected; // it would go out in the next member's name
  } catch {
    record(Traffic.NotSent);
    throw disconnected;
  }

  // Read only now: while this call waited, the app may have replaced a socket that had gone silent.
  const socket = appStore.socket!;
  record(Traffic.Emitted);
  return new Promise((resolve, reject) => {
    const limit = setTimeout(() => reject(new Error(tooLate)), end - steadyNow());
    socket.emit(event, data, (answer) => {
      clearTimeout(limit);
      record(Traffic.Acknowledged, answer);
      resolve(answer);
    });
    if (noWait) {
      clearTimeout(limit);
      resolve(undefined);
    }
  });
}

export const sendPrivetMsg = async (chat: Chat) =>
  socketEmit('private msg', socketPrivateMsgPolyfill.toSocket(chat));
export const sendClubMsg = async (chat: Chat) => socketEmit('club msg', socketClubMsgPolyfill.toSocket(chat));
export const sendWorldMsg = async (chat: Chat) =>
  socketEmit('world msg2', socketWorldMsgPolyfill.toSocket(chat));
export const sendPartyMsg = async (chat: Chat) =>
  socketEmit('party:message', socketPartyMsgPolyfill.toSocket(chat));
export const fetchWorldMsg = (pos: number | undefined, limit: number) =>
  socketEmit('worldchat:fetch', { pos, limit }, true);
export const sendSpaceMsg = (from: string, to: string, msg: unknown) =>
  socketEmit('space msg', { from, to, msg });
