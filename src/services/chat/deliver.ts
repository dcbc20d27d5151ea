import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { withTimeout } from '../../core/withTimeout';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { ChatContentType, ChatType } from '../../models/chat/enums';
import { ClubEvent } from '../../models/club/enums';
import { sharedRun } from '../../utils/sharedRun';
import {
  type MessageOptions,
  sendClubMsg,
  sendPartyMsg,
  sendPrivetMsg,
  sendWorldMsg,
} from '../socket/socketEmit';
import { isMe } from '../user/isMe';
import { diamondsInWords } from '../wallet/amounts';

/** The result of sending a message. */
interface Delivery {
  accepted: boolean;
  /** The message's place in the world channel. */
  socketPos?: number;
  /** The notice to show under a refused message: it says why. */
  notice?: ChatSystemMsgType;
  /** True if the service didn't respond: whether the message arrived is unknown. */
  isLost?: boolean;
}

const accepted: Delivery = { accepted: true };
const refused: Delivery = { accepted: false };
const lost: Delivery = { accepted: false, isLost: true };

const privateRefusals: Record<string, ChatSystemMsgType | undefined> = {
  'pm no relationship': ChatSystemMsgType.PrivateNotFriend,
  'pm blocked': ChatSystemMsgType.PrivateBan,
};

/** Why the service refused a club message: the first flag in the response that has the value `refusing`. */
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

/** Returns the name of the setting that holds the price of a message to the world channel. */
export const worldPriceKey = ({ contentType }: Chat) =>
  contentType === ChatContentType.Audio ? 'worldchat_diamond_cost_8' : 'worldchat_diamond_cost_1';

/** Loads today's prices. Messages that are sent meanwhile share the request, and so keep their order. */
const refreshPrices = sharedRun(() => createStores().appStore.refreshBackendConfig());

/** The longest time for which a message waits for its price, in milliseconds. */
const priceLimit = 2000;

/**
 * Returns the price of a message to the world channel if it has risen while the channel was open. The message
 * is already shown as being sent, so its sender doesn't wait for this request.
 */
async function risenPrice(chat: Chat): Promise<number | undefined> {
  const { appStore } = createStores();
  const price = () => Number(appStore.backendConfig?.[worldPriceKey(chat)]);
  const known = price();
  await withTimeout(priceLimit, refreshPrices()).catch(() => {}); // then the last known price counts
  return price() > known ? price() : undefined;
}

/** For each type of conversation: sends a message over the socket, and reads the response. */
const senders: Partial<Record<ChatType, (chat: Chat, options?: MessageOptions) => Promise<Delivery>>> = {
  async [ChatType.Private](chat, options) {
    const notice = privateRefusals[String(await sendPrivetMsg(chat, options))];
    return notice === undefined ? accepted : { accepted: false, notice };
  },

  async [ChatType.Club](chat, options) {
    const flags = asRecord<Record<string, unknown>>(await sendClubMsg(chat, options));
    const refusal = clubRefusals.find(
      ([flag, value]) => flags[flag] != null && Number(flags[flag]) === value,
    );
    if (refusal) eventConfig.emitClubEvent(chat.target, refusal[2]);
    return refusal ? refused : accepted;
  },

  async [ChatType.World](chat, options) {
    const answer = asRecord<{ status: number; pos: number; message: unknown }>(
      await sendWorldMsg(chat, options),
    );
    if (answer.status === 1) {
      // The message has cost diamonds, but the response doesn't contain the balance.
      createStores().selfStore.refresh();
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

  async [ChatType.Party](chat, options) {
    return Number(await sendPartyMsg(chat, options)) >= 0 ? accepted : refused;
  },
};

/**
 * Sends a message and resolves with the result; never rejects. If the service doesn't respond in time, the
 * result is `lost`: the member may send the message again. Before it is emitted, `options.isWanted` can stop
 * it.
 */
export async function deliver(chat: Chat, options?: MessageOptions): Promise<Delivery> {
  const price = chat.type === ChatType.World ? await risenPrice(chat) : undefined;
  // Another member may have signed in while the files were uploaded.
  if (!isMe(chat.sender)) return lost;
  if (price !== undefined) {
    ui.toast(format(translate('priceChanged'), { price: diamondsInWords(price) }), 'meanwhile');
    return refused;
  }
  return senders[chat.type]!(chat, options).catch(() => lost);
}
