import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';

/** Opens the private chat with a member. Going back from there leads to the list of conversations. */
export function openPrivateChat(userId: string): void {
  createStores().renderStore.setChatIndex(0);
  ui.reset(NavigationType.ChatMain, { userId });
}
