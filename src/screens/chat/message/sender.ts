import { useUser } from '../../../components/user/useUser';
import { createStores } from '../../../core/registry';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { Chat } from '../../../models/chat/Chat';
import { ChatType } from '../../../models/chat/enums';
import { ClubUtil } from '../../../services/club/ClubUtil';

const { changeAvatarTypeByMemberType: tagOf } = ClubUtil;

/** Senders that are no members. */
const names: Record<string, TextKey | undefined> = {
  '': 'you',
  system: 'corvida',
  anonymous: 'anonymousUser',
};

export const isMember = (sender: string): boolean => names[sender] === undefined;

/** Name and grade of whoever wrote a message. They follow when they become known, and when they change. */
export function useSender(sender: string): { nickname: string; vip: number } {
  const user = useUser({ id: isMember(sender) ? sender : '' });
  const name = names[sender];
  if (name) return { nickname: translate(name), vip: 0 };
  return { nickname: user?.nickname ?? '', vip: Number(user?.vip) || 0 };
}

/** What the sender is in the club or party in which the message stands; both number their roles alike. */
export function roleOf({ type, target, sender }: Chat): 'owner' | 'secretary' | undefined {
  const { selfStore, partyChatStore } = createStores();
  if (type === ChatType.Party) return tagOf(partyChatStore.getPartyMemberType(target, sender));
  return type === ChatType.Club ? tagOf(selfStore.getMemberTypeInClub(target, sender)) : undefined;
}
