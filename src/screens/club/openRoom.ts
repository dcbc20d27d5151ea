import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { ClubChatHistory } from '../../models/club';

/** From a row of the tab. While missed messages are still being sorted in, a room would open half empty. */
export function openRoom({ clubId, clubName, clubOwner, packetStatus }: ClubChatHistory): void {
  const { renderStore, selfStore } = createStores();
  if (renderStore.isShowGetting) return;
  const isOwn = clubOwner === selfStore.userInfo?.id;
  const club = { clubId, clubName, clubOwner, ...(!isOwn && { packetStatus }) };
  ui.open('ClubMainScreen', { type: isOwn ? 'self' : 'other', club });
}
