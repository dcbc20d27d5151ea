import { ApiFailure } from '../../../api/ApiFailure';
import { clubApi } from '../../../api/clubApi';
import type { ChatOf } from '../../../models/chat/Chat';
import { type ChatContentType, ChatType, PacketChatStatus, PackType } from '../../../models/chat/enums';
import { getChatStore } from '../../../stores/chat/getChatStore';
import { isMe } from '../../user/isMe';
import { chatBaseService } from '../chatBaseService';

type Packet = ChatOf<ChatContentType.Packet>;

const { Receive, Snatched, Expire, Ban, Opened, ExpireAndReturned } = PacketChatStatus;

async function keep(chat: Packet, status: PacketChatStatus | undefined): Promise<void> {
  const store = getChatStore(chat.type);
  if (!store || status === undefined || status === chat.content.status) return;
  await chatBaseService.updateChat(store, chat, () => ({ status }));
}

/** What the service's refusal to open a packet says about it. */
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
  // Who gives a party's packet has a share in it too, and still sees it as one to open.
  const isHost = chat.content.type === PackType.Party && isMe(chat.sender);
  if (status === Receive && isHost) return;
  keep(chat, status).catch(() => {}); // the next attempt tells the same
}

/** Brings the state of a packet up to date that its sender looks at. */
export async function handlePacketBrief(chat: Packet): Promise<void> {
  const { packId, status } = chat.content;
  const isPrivate = chat.type === ChatType.Private;
  try {
    const brief = await clubApi.getPacketBrief(packId!);
    const isExpired = Number(brief.status) === -1 && status !== Expire && status !== ExpireAndReturned;
    const isEmpty =
      Number(brief.total_num) === Number(brief.has_receive_num) && status !== Snatched && status !== Opened;
    if (isExpired) await keep(chat, isPrivate ? ExpireAndReturned : Expire);
    else if (isEmpty) await keep(chat, isPrivate ? Opened : Snatched);
  } catch {
    // It stays as it is shown.
  }
}
