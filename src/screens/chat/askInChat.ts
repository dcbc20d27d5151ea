import { eventConfig } from '../../core/eventConfig';
import { type Dialog, ui } from '../../core/ui';

let isAsking = false;

/** A question above a conversation: it falls silent, and a second question is dropped. True when confirmed. */
export async function askInChat(dialog: Dialog): Promise<boolean> {
  eventConfig.emitStopAudioByForeceEvent();
  ui.hideKeyboard();
  if (isAsking) return false;
  isAsking = true;
  try {
    return (await ui.ask(dialog)).type === 'confirm';
  } finally {
    isAsking = false;
  }
}
