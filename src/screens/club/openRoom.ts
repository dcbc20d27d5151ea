import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { ClubChatHistory } from '../../models/club';
import { sortedIn } from '../../services/chat/sortedIn';

/** From a row of the tab. */
export async function openRoom({
  clubId,
  clubName,
  clubOwner,
  packetStatus,
}: ClubChatHistory): Promise<void> {
  if (!(await sortedIn())) return;
  const isOwn = clubOwner === createStores().selfStore.userInfo?.id;
  const club = { clubId, clubName, clubOwner, ...(!isOwn && { packetStatus }) };
  ui.open('ClubMainScreen', { type: isOwn ? 'self' : 'other', club });
}
