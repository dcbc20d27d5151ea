import { useUser } from '../../../components/user/useUser';
import { createStores } from '../../../core/registry';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { Chat } from '../../../models/chat/Chat';
import { ChatType } from '../../../models/chat/enums';
import { ClubUtil } from '../../../services/club/ClubUtil';

const { changeAvatarTypeByMemberType: tagOf } = ClubUtil;

/** The names of senders that are not members. */
const names: Record<string, TextKey | undefined> = {
  '': 'you',
  system: 'corvida',
  anonymous: 'anonymousUser',
};

export const isMember = (sender: string): boolean => names[sender] === undefined;

/** Returns the name and VIP grade of a message's sender, and updates when they are loaded or change. */
export function useSender(sender: string): { nickname: string; vip: number } {
  const user = useUser({ id: isMember(sender) ? sender : '' });
  const name = names[sender];
  if (name) return { nickname: translate(name), vip: 0 };
  return { nickname: user?.nickname ?? '', vip: Number(user?.vip) || 0 };
}

/** Returns the sender's role in the club or party of the message. Clubs and parties number roles alike. */
export function roleOf({ type, target, sender }: Chat): 'owner' | 'secretary' | undefined {
  const { selfStore, partyChatStore } = createStores();
  if (type === ChatType.Party) return tagOf(partyChatStore.getPartyMemberType(target, sender));
  return type === ChatType.Club ? tagOf(selfStore.getMemberTypeInClub(target, sender)) : undefined;
}
