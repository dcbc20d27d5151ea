import { Flag, flagOf } from '../../core/enums';
import type { EventConfig } from '../../core/eventConfig';
import { kept } from '../../core/kept';
import { createStores } from '../../core/registry';
import { VideoCallCloseType as End } from '../../models/call';
import { ChatStatus, ChatType } from '../../models/chat';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { chatBaseService } from '../chat/chatBaseService';

/**
 * Every call leaves one message in the private chat, however often it is told that it ended, unless it never came
 * about.
 */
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
  const note = kept.call();
  try {
    await chatBaseService.onReceive(privateChatStore, [chat]);
    if ((await note.get())?.sessionId === sessionId) await note.remove();
  } catch {} // the next start records it
}

/** The app ended with a call, or before the chat had it. */
export const recordLastCall = async (): Promise<void> => recordCall(await kept.call().get());
