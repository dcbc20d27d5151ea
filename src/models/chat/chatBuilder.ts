import { session } from '../../core/session';
import { randomId } from '../../platform/digest';
import { TimeUtils } from '../../utils/time/TimeUtils';
import type { ChatOf } from './Chat';
import type { ChatContents, PacketContent } from './content';
import { ChatContentType, type ChatStatus, ChatType, PacketChatStatus, SocketStatus } from './enums';

type Id = string | number;

export type Build<Kind extends ChatContentType> = (
  target: Id,
  chatType: ChatType,
  sender: Id,
  content: ChatContents[Kind],
  createTime?: number | null,
  status?: ChatStatus,
  id?: Id | null,
  socketPos?: number | null,
  socketStatus?: SocketStatus | null,
) => ChatOf<Kind>;

/** World messages are stored once for all accounts on the phone, all others for the signed-in member. */
const ownerOf = (chatType: ChatType) =>
  chatType === ChatType.World ? 'world' : session.selfStore.userInfo!.id;

const build =
  <Kind extends ChatContentType>(contentType: Kind): Build<Kind> =>
  (target, type, sender, content, createTime, status, id, socketPos, socketStatus) => ({
    id: String(id ?? randomId()),
    owner: ownerOf(type),
    target: String(target),
    type,
    sender: String(sender),
    contentType,
    content,
    createTime: createTime ?? TimeUtils.now(),
    status,
    socketPos,
    socketStatus: socketStatus ?? SocketStatus.Normal,
  });

const buildGift = build(ChatContentType.Gift);
const buildPacket = build(ChatContentType.Packet);

/** Builds all messages, so that owner, id and time follow the same rules everywhere. */
export const chatBuilder = {
  buildText: build(ChatContentType.Text),
  buildAudio: build(ChatContentType.Audio),
  buildImage: build(ChatContentType.Image),
  buildVideo: build(ChatContentType.Video),
  buildSystem: build(ChatContentType.System),
  buildVideoCallClose: build(ChatContentType.VideoCallClose),
  /** The recall record has the id of the message that it recalls. */
  recall: build(ChatContentType.Recall),

  buildGift: ((target, chatType, sender, content, createTime, status, id, ...socket) => {
    const self = session.selfStore.userInfo!.id;
    const ownId = id || chatBuilder.genGiftChatId(self, target, content.recordId);
    return buildGift(target, chatType, sender, content, createTime, status, ownId, ...socket);
  }) as Build<ChatContentType.Gift>,

  /** A new red packet is unopened, whatever status `content` has. */
  buildPacket: ((target, chatType, sender, content: PacketContent, ...rest) =>
    buildPacket(
      target,
      chatType,
      sender,
      { ...content, status: PacketChatStatus.UnReceive },
      ...rest,
    )) as Build<ChatContentType.Packet>,

  /** Gives a sent gift and the service's event about it the same id, so that the gift is stored once. */
  genGiftChatId: (selfId: Id, target: Id, recordId: Id | undefined) =>
    `${selfId}_${target}_new_gift_${recordId}`,

  /** Don't remove the space before the index: the ids of stored reminders have it. */
  genLifestyleChatId: (reserveId: Id, index: Id) => `lifestyle_${reserveId}_ ${index}`,
};
