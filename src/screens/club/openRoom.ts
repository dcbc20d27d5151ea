import { pageInFront, ui } from '../../core/ui';
import type { ClubChatHistory } from '../../models/club';
import { waitForMissedMessages } from '../../services/chat/waitForMissedMessages';
import { isMe } from '../../services/user/isMe';

/** Opens the room of a club from its row in the club tab. */
export async function openRoom({
  clubId,
  clubName,
  clubOwner,
  packetStatus,
}: ClubChatHistory): Promise<void> {
  const isHere = pageInFront();
  if (!(await waitForMissedMessages()) || !isHere()) return;
  const isOwn = isMe(clubOwner);
  const club = { clubId, clubName, clubOwner, ...(!isOwn && { packetStatus }) };
  ui.open('ClubMainScreen', { type: isOwn ? 'self' : 'other', club });
}
