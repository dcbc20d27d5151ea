import { kept } from '../../core/kept';
import { ui } from '../../core/ui';
import { DbManager } from '../../db/DbManager';
import { textsReady } from '../../i18n/translate';
import { launchImage } from '../../platform/launchImage';
import { dialogOf } from '../overlay/dialogOf';

/** The database could not be read, and a new one has begun: at the last start, or only now. */
export async function tellLostChats(): Promise<void> {
  await DbManager.getConn();
  if (!(await kept.areChatsLost.get())) return;
  await textsReady();
  launchImage.hide();
  await ui.ask(dialogOf('chatsLostTitle', 'chatsLost', 'onlyConfirm'));
  await kept.areChatsLost.remove();
}
