import { eventConfig } from '../../core/eventConfig';
import { type Dialog, type DialogResult, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { dialogOf, type Sentence } from '../../services/overlay/dialogOf';

let isAsking = false;

/**
 * Shows a dialog above a conversation and stops its voice messages. Leaving the conversation closes the
 * dialog. While one dialog is open, further ones are dismissed without being shown.
 */
export async function showDialogInChat(dialog: Dialog): Promise<DialogResult> {
  eventConfig.emitStopAudioByForeceEvent();
  ui.hideKeyboard();
  if (isAsking) return { type: 'dismiss', notShowAgain: false };
  isAsking = true;
  try {
    return await ui.ask({ ...dialog, ofPage: true });
  } finally {
    isAsking = false;
  }
}

/** Shows a dialog above a conversation. Resolves to whether the member confirmed. */
export const askInChat = async (dialog: Dialog): Promise<boolean> =>
  (await showDialogInChat(dialog)).type === 'confirm';

/** Shows a dialog with a title, one sentence and two buttons above a conversation. */
export const confirmInChat = (title: TextKey, content: Sentence, yes: TextKey, no: TextKey = 'cancel') =>
  askInChat(dialogOf(title, content, yes, no));
