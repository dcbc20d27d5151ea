import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { ChatType } from '../../models/chat/enums';
import { ClubEvent } from '../../models/club/enums';
import { sendClubMsg, sendPartyMsg, sendPrivetMsg, sendWorldMsg, type Way } from '../socket/socketEmit';
import { isMe } from '../user/isMe';

/** What became of a message at the service. */
interface Delivery {
  accepted: boolean;
  /** The place in the world channel. */
  socketPos?: number;
  /** A line under the refused message that says why. */
  notice?: ChatSystemMsgType;
  /** Nobody has answered. */
  isLost?: boolean;
}

const accepted: Delivery = { accepted: true };
const refused: Delivery = { accepted: false };
const lost: Delivery = { accepted: false, isLost: true };

const privateRefusals: Record<string, ChatSystemMsgType | undefined> = {
  'pm no relationship': ChatSystemMsgType.PrivateNotFriend,
  'pm blocked': ChatSystemMsgType.PrivateBan,
};

/** The first flag that stands as in its row refuses a club message. */
const clubRefusals: [flag: string, refusing: number, event: ClubEvent][] = [
  ['flag_chat', 0, ClubEvent.DisableChat],
  ['flag_banned', 1, ClubEvent.Banned],
  ['flag_freeze', 1, ClubEvent.Freeze],
];

interface WorldRefusal {
  error_message?: string;
  text_least_diamond?: number;
  voice_least_diamond?: number;
}

const asRecord = <T>(value: unknown): Partial<T> =>
  (typeof value === 'string' ? JSON.parse(value) : (value ?? {})) as Partial<T>;

/** Sends a message on the socket as its conversation asks for it, and reads the answer. */
const ways: Partial<Record<ChatType, (chat: Chat, way?: Way) => Promise<Delivery>>> = {
  async [ChatType.Private](chat, way) {
    const notice = privateRefusals[String(await sendPrivetMsg(chat, way))];
    return notice === undefined ? accepted : { accepted: false, notice };
  },

  async [ChatType.Club](chat, way) {
    const flags = asRecord<Record<string, unknown>>(await sendClubMsg(chat, way));
    const refusal = clubRefusals.find(
      ([flag, value]) => flags[flag] != null && Number(flags[flag]) === value,
    );
    if (refusal) eventConfig.emitClubEvent(chat.target, refusal[2]);
    return refusal ? refused : accepted;
  },

  async [ChatType.World](chat, way) {
    const answer = asRecord<{ status: number; pos: number; message: unknown }>(await sendWorldMsg(chat, way));
    if (answer.status === 1) {
      // It was paid, but the answer doesn't tell the balance.
      createStores().selfStore.takeBalance();
      return { accepted: true, socketPos: answer.pos };
    }
    const { error_message: reason, ...prices } = asRecord<WorldRefusal>(answer.message);
    if (reason === 'Diamond Not Enough')
      eventConfig.emitWorldChatEvent(reason, {
        worldchat_diamond_cost_1: prices.text_least_diamond!,
        worldchat_diamond_cost_8: prices.voice_least_diamond!,
      });
    else if (reason) eventConfig.emitWorldChatEvent(reason);
    return refused;
  },

  async [ChatType.Party](chat, way) {
    return Number(await sendPartyMsg(chat, way)) >= 0 ? accepted : refused;
  },
};

/**
 * No answer, and a connection that doesn't come back in time, are refusals too: the member may send again. What she no
 * longer wants sent doesn't leave the phone.
 */
export async function deliver(chat: Chat, way?: Way): Promise<Delivery> {
  // Its files took their time: meanwhile somebody else has signed in.
  if (!isMe(chat.sender)) return lost;
  return ways[chat.type]!(chat, way).catch(() => lost);
}
