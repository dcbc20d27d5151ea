import { SocketEventType } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import type { Chat } from '../../models/chat/Chat';
import { partyNews } from '../../models/party';
import type { Payload } from '../../models/payload';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { vibrationService } from '../alert/vibrationService';
import type { RtcSignal } from '../call/incoming';
import { videoCallService } from '../call/videoCallService';
import { chatBaseService } from '../chat/chatBaseService';
import { fromSocket } from '../chat/fromSocket';
import { clubMessageService } from '../club/clubMessageService';
import { spaceChatService } from '../club/spaceChatService';
import { worldChatService } from '../world/worldChatService';
import type { SocketEvents } from './SocketEvent';

type Records = Chat | Chat[] | undefined;
type Convert = (payload: Payload) => Records;

const asList = (records: Records): Chat[] => [records ?? []].flat();
const seconds = (time: unknown) => Number(time) * 1000;

/** Logs and skips unreadable payloads: the service would repeat them, and their batch, for ever. */
const skipUnreadable =
  (prefix: string, convert: Convert): Convert =>
  (payload) => {
    try {
      return convert(payload);
    } catch (failure) {
      logError(prefix, failure);
      return undefined;
    }
  };

/** Handles a message that arrives while the member is online. Resolves when it is stored. */
async function receive(
  store: ChatStore,
  alert: (chats: Chat[]) => void,
  convert: Convert,
  payload: Payload,
): Promise<void> {
  const chats = asList(convert(payload));
  if (!chats.length) return;
  alert(chats);
  await chatBaseService.onReceive(store, chats);
}

/** Stores the messages from the time offline in one go. The service sends the newest first. */
async function receiveBatch(
  store: ChatStore,
  flag: (fetched: boolean) => void,
  label: string,
  convert: Convert,
  payloads: Payload[],
): Promise<Chat[]> {
  flag(false);
  try {
    const readable = skipUnreadable(`Socket ${label} item error:`, convert);
    const chats: Chat[] = [];
    for (const payload of payloads.toReversed()) chats.push(...asList(readable(payload)));
    await chatBaseService.onReceive(store, chats, true);
    return chats;
  } finally {
    flag(true);
  }
}

const type = SocketEventType.SocketEvent2Msg;
const byEventId = { type, id: 'event_id' };
// Where an event has the id by which a repeated one is recognised. Only the service's commands have one;
// members' messages are recognised later, by their own ids.
const privateCommand = { type, id: 'data.data.event_id', command: 'data.cmd' };
const clubCommand = { type, id: 'data.event_id', command: 'cmd' };
const partyCommand = { ...byEventId, command: 'cmd' };

const toPrivate: Convert = ({ data, datetime }) => fromSocket.private(data, datetime);
const toParty: Convert = (payload) => fromSocket.party(payload, payload.timestamp);

/**
 * An item in a batch of club messages. The service puts its command beside `data`; a command inside `data`
 * was forged by a member, and the item is dropped.
 */
function clubItem({ cmd, ...item }: Payload): Payload | undefined {
  const { data = item } = item;
  if (cmd) return item.data && { ...data, cmd };
  return data.cmd ? undefined : data;
}

export const chatEvents: SocketEvents = {
  'private msg': {
    once: privateCommand,
    handle: (payload) =>
      receive(createStores().privateChatStore, vibrationService.privateChatRequest, toPrivate, payload),
  },
  'msg offline': {
    once: privateCommand,
    handle: async (payloads: Payload[]) => {
      const { privateChatStore, appStore } = createStores();
      const flag = appStore.setReceiveOnlinePrivateMsgFlag;
      await receiveBatch(privateChatStore, flag, 'msg offline', toPrivate, payloads);
    },
  },
  private_system_msg: { handle: () => {} },

  'club msg': {
    once: clubCommand,
    // A payload with a command was forged by a member: the service never sends one in this event.
    ignore: (payload) => payload.cmd !== undefined,
    handle: (payload) =>
      receive(
        createStores().clubChatStore,
        vibrationService.clubChatRequest,
        (message) => fromSocket.club(message, message.datetime),
        payload,
      ),
  },
  'club offline': {
    once: clubCommand,
    handle: async (payloads: Payload[]) => {
      const { clubChatStore, appStore } = createStores();
      const flag = appStore.setReceiveOnlineClubMsgFlag;
      const messages: Payload[] = [];
      const convert: Convert = (item) => {
        const message = clubItem(item);
        if (!message) return undefined;
        messages.push(message);
        return fromSocket.club(message, item.datetime);
      };
      await receiveBatch(clubChatStore, flag, 'club offline', convert, payloads);
      await clubMessageService.handlePraiseClubTaskSystemMsg(messages);
    },
  },
  group_packet: {
    once: byEventId,
    handle: async (payload) => {
      createStores().selfStore.fetchJoinClubList();
      await receive(
        createStores().clubChatStore,
        vibrationService.clubChatRequest,
        (packet) => fromSocket.club({ ...packet, cmd: 'group_packet' }, seconds(packet.server_time)),
        payload,
      );
    },
  },
  club_system_message: {
    once: byEventId,
    handle: async (payload: Payload) => {
      const { clubChatStore } = createStores();
      // The notice changes the club even when it can't be shown in the chat.
      const convert = skipUnreadable('Socket club_system_message:', (notice) =>
        fromSocket.club({ ...notice, cmd: 'club_system_message' }, seconds(notice.server_time)),
      );
      await receive(clubChatStore, vibrationService.clubChatRequest, convert, payload);
      await clubMessageService.updateSystemMsg(payload);
      await clubMessageService.handlePraiseClubTaskSystemMsg([payload]);
    },
  },

  'space msg': { handle: (payload) => spaceChatService.onReceive([payload]) },
  'space offline': { handle: (payloads: Payload[]) => spaceChatService.onReceive(payloads) },

  rtc: { handle: (signal) => videoCallService.onRtcSocketEvent(signal) },
  'rtc:offline': {
    handle: (signals: RtcSignal[] | null) => {
      if (Array.isArray(signals)) videoCallService.onRtcOfflineSocketEvent(signals.toReversed());
    },
  },

  'worldchat:msg': { handle: (payload) => worldChatService.onWorldMsg(payload) },

  'party:message': {
    once: partyCommand,
    ignore: (payload) => payload.cmd !== undefined,
    handle: (payload) =>
      receive(createStores().partyChatStore, vibrationService.partyChatRequest, toParty, payload),
  },
  'party:offline': {
    once: partyCommand,
    handle: async (payloads: Payload[]) => {
      const { partyChatStore, appStore } = createStores();
      const flag = appStore.setReceiveOnlinePartyMsgFlag;
      const chats = await receiveBatch(partyChatStore, flag, 'party:offline', toParty, payloads);
      // These notices don't contain all that has changed in a party, so its data is loaded again.
      if (chats.some(partyNews)) partyChatStore.initPartyChatInfo().catch(() => {});
    },
  },
  party_system_message: {
    once: byEventId,
    handle: async (payload: Payload) => {
      const { partyChatStore } = createStores();
      const convert: Convert = (notice) =>
        fromSocket.party({ ...notice, cmd: 'party_system_message' }, seconds(notice.server_time));
      await receive(partyChatStore, vibrationService.partyChatRequest, convert, payload);
      const party = payload.content?.party;
      if (party?.user) partyChatStore.insertPartyAdministrators(party.id, party.user.id, party.assistant_id);
    },
  },
};
