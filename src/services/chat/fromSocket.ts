import { Flag, isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import {
  socketClubMsgPolyfill,
  socketPartyMsgPolyfill,
  socketPrivateMsgPolyfill,
  socketWorldMsgPolyfill,
} from '../../models/chat/wire';
import { senderProfile } from '../../models/chat/wire/received';
import { ClubMemberType } from '../../models/club/enums';
import type { Payload } from '../../models/payload';
import type { UserBase } from '../../models/user/UserBase';
import { setRoles } from '../club/setRoles';

const self = () => createStores().selfStore;

/** Payloads contain data of members: updates the user cache with them. */
const cacheUser = (person: Payload | null | undefined): void => {
  if (person?.id) createStores().userStore.setUserBySocket(person as UserBase);
};

/** Caches the members whom the service names in a notice. */
function cacheUsers(told: Payload | null | undefined): void {
  for (const role of ['user', 'sender', 'friend', 'owner', 'give_user']) cacheUser(told?.[role]);
}

/** Adds a friend after a match in the questionnaire. */
function befriend({ me_id, he_id, friend_resoult }: Payload): void {
  if (!isYes(friend_resoult)) return;
  const other = sameId(me_id, self().userInfo!.id) ? he_id : me_id;
  self()
    .localMergeFriendList(String(other), Flag.no)
    .catch(() => {})
    .then(() => self().fetchFriendList())
    .catch(() => {}); // the next start loads the friends again
}

const secretaries: Record<string, ClubMemberType | undefined> = {
  20: ClubMemberType.Secretary,
  24: ClubMemberType.Normal,
};

function updateSecretaries(club: Payload['id'], { type: kind, content }: Payload): void {
  const type = secretaries[kind];
  if (type === undefined || !Array.isArray(content?.user)) return;
  setRoles(
    String(club),
    content.user.map(({ id }: Payload) => id),
    type,
  );
}

const matched = 10;
const gameResult = 11;
const newLeader = 19;
const champion = 20;

/** Converts payloads to chat records, and applies what else they tell, such as roles and balances. */
export const fromSocket = {
  private(wire: Payload, time: number) {
    const { cmd, from, data } = wire;
    if (cmd) cacheUsers(cmd === 'send_gift' ? { user: { id: from, ...data?.user } } : data);
    if (cmd === 'private_system_msg' && Number(data.type) === matched) befriend(data.content);
    return socketPrivateMsgPolyfill.toChat(wire, time);
  },

  club(wire: Payload, time: number) {
    const { cmd, club_id, message, from, msg } = wire;
    if (cmd) cacheUsers(cmd === 'group_packet' ? wire : message.content);
    else cacheUser(senderProfile(msg.send_user, String(from)));
    if (cmd === 'club_system_message') updateSecretaries(club_id, message);
    return socketClubMsgPolyfill.toChat(wire, time);
  },

  party(wire: Payload, time: number | null | undefined) {
    const { cmd, content, from, msg } = wire;
    if (cmd) cacheUsers(content);
    else cacheUser(senderProfile(msg?.userBase, String(from ?? msg?.sender)));
    return socketPartyMsgPolyfill.toChat(wire, time);
  },

  world(item: Payload, time: number | null | undefined) {
    const { cmd, data, from, msg } = item;
    const told = cmd === 'world_system_message' ? data.message : undefined;
    if (cmd) cacheUsers(told ? told.content : data);
    else cacheUser(senderProfile(msg.send_user, String(from)));
    // A game has paid out: the member's diamonds may have changed.
    if (told?.type === gameResult) self().refresh();
    if ([newLeader, champion].includes(told?.type))
      createStores().worldActivityStore.setLeader(told.content.user.id);
    return socketWorldMsgPolyfill.toChat(item, time);
  },
};
