import { persisted } from '../../core/persisted';
import { ui } from '../../core/ui';
import { DbManager } from '../../db/DbManager';
import { textsReady } from '../../i18n/translate';
import { launchImage } from '../../platform/launchImage';
import { dialogOf } from '../overlay/dialogOf';

/** Tells the member if the database couldn't be read, now or at the last start, and was replaced. */
export async function tellLostChats(): Promise<void> {
  await DbManager.getConn();
  if (!(await persisted.areChatsLost.get())) return;
  await textsReady();
  launchImage.hide();
  await ui.ask(dialogOf('chatsLostTitle', 'chatsLost', 'onlyConfirm'));
  await persisted.areChatsLost.remove();
}
