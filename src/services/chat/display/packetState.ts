import { ApiFailure } from '../../../api/ApiFailure';
import { clubApi } from '../../../api/clubApi';
import type { ChatOf } from '../../../models/chat/Chat';
import { type ChatContentType, ChatType, PacketChatStatus, PackType } from '../../../models/chat/enums';
import { isMe } from '../../user/isMe';
import { getChatStore } from '../getChatStore';
import { updateContent } from '../updateContent';

type Packet = ChatOf<ChatContentType.Packet>;

const { Receive, Snatched, Expire, Ban, Opened, ExpireAndReturned } = PacketChatStatus;

async function storeStatus(chat: Packet, status: PacketChatStatus | undefined): Promise<void> {
  const store = getChatStore(chat.type);
  if (!store || status === undefined || status === chat.content.status) return;
  await updateContent(store, chat, () => ({ status }));
}

/** The status of a packet that the service refuses to open, by the phrase of the refusal. */
const refusals: Record<string, PacketChatStatus | undefined> = {
  'Has Received Packet': Receive,
  'No Remaining Packet': Snatched,
  'Packet Expired Limit': Expire,
  'Can Not Receive Own Packet': Ban,
  'Club Owner Limit': Ban,
  'Club Banned': Ban,
  'First Day Limit': Ban,
};

/** Lets the message show why its packet could not be opened. */
export function handlePreReceivePacketError(chat: Packet, error: unknown): void {
  if (!(error instanceof ApiFailure) || error.status !== 403) return;
  const status = refusals[error.message];
  // The host of a party has a share in its packet, too, and must still be able to open it.
  const isHost = chat.content.type === PackType.Party && isMe(chat.sender);
  if (status === Receive && isHost) return;
  storeStatus(chat, status).catch(() => {}); // the next attempt to open the packet is refused, too
}

/** Updates the status of a packet when its sender looks at it. */
export async function handlePacketBrief(chat: Packet): Promise<void> {
  const { packId, status } = chat.content;
  const isPrivate = chat.type === ChatType.Private;
  try {
    const brief = await clubApi.getPacketBrief(packId!);
    const isExpired = Number(brief.status) === -1 && status !== Expire && status !== ExpireAndReturned;
    const isEmpty =
      Number(brief.total_num) === Number(brief.has_receive_num) && status !== Snatched && status !== Opened;
    if (isExpired) await storeStatus(chat, isPrivate ? ExpireAndReturned : Expire);
    else if (isEmpty) await storeStatus(chat, isPrivate ? Opened : Snatched);
  } catch {
    // Without a response, the packet keeps its status.
  }
}
