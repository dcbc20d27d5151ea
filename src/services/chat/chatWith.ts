import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';

/** Leads to the private chat with a member. Back from there are the conversations. */
export function chatWith(userId: string): void {
  createStores().renderStore.setChatIndex(0);
  ui.reset(NavigationType.ChatMain, { userId });
}
