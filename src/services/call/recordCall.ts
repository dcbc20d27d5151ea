import { when } from 'mobx';
import { config } from '../../core/config';
import { Flag, flagOf } from '../../core/enums';
import type { EventConfig } from '../../core/eventConfig';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { VideoCallCloseType as End } from '../../models/call';
import { ChatStatus, ChatType } from '../../models/chat';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { chatBaseService } from '../chat/chatBaseService';
import { isMe } from '../user/isMe';
import { ringAgain } from './incoming';
import { sendSignal } from './signals';

/** Adds a call to the private chat: one message for all reports of its end, none if it never started. */
export async function recordCall(event: EventConfig['videoCallCloseEvent']): Promise<void> {
  const { selfStore, privateChatStore } = createStores();
  const self = selfStore.userInfo?.id;
  if (!event || !self || event.type === End.Error) return;
  const { target, type, isActive, duration, isRequest, timestamp, sessionId } = event;

  const isMissed = isRequest === Flag.no && (type === End.Timeout || type === End.Cancel);
  const chat = chatBuilder.buildVideoCallClose(
    target,
    ChatType.Private,
    isRequest === Flag.yes ? self : target,
    { type, isActive, duration, isTip: flagOf(isMissed) },
    timestamp,
    ChatStatus.Success,
    `call_${sessionId}`,
  );
  const note = persisted.call();
  try {
    await chatBaseService.onReceive(privateChatStore, [chat]);
    if ((await note.get())?.sessionId === sessionId) await note.remove();
  } catch {} // the next start of the app adds the call to the chat
}

const goodbyes: Partial<Record<End, string>> = {
  [End.Cancel]: 'cancel',
  [End.Decline]: 'decline',
  [End.Hangup]: 'hangup',
};

/**
 * Tells the other phone that a call is over, after the app ended during it. Firefox closes a page's
 * connection before the page can tell the other phone, which would go on ringing.
 */
async function sayGoodbye({ target, type, ...call }: NonNullable<EventConfig['videoCallCloseEvent']>) {
  const { sessionId, duration, isRequest, timestamp } = call;
  const event = goodbyes[type];
  if (!event || TimeUtils.now() - timestamp > config.videoCallOvertime) return;
  const { appStore, selfStore } = createStores();
  const self = selfStore.userInfo!.id;
  await when(() => appStore.isSocketConnect || !isMe(self));
  if (isMe(self)) sendSignal(event, target, { sessionId, duration, isRequest });
}

/** Adds the last call to its chat if the app ended before that. A call that still rings goes on. */
export async function recordLastCall(): Promise<void> {
  const last = await persisted.call().get();
  if (last && ringAgain(last)) return;
  if (last) sayGoodbye(last);
  await recordCall(last);
}
