import { sameId } from '../../../core/sameId';
import type { TextKey } from '../../../i18n/keys';
import { type PartyDetail, PartyJoinStatus, PartyStatus } from '../../../models/party';
import { isPaidByOwner } from '../../../services/wallet/amounts';

type Party = Pick<PartyDetail, 'status' | 'join_status' | 'user' | 'assistant' | 'club_id'>;

const ownsParty = ({ user }: Party, self: string | undefined): boolean => sameId(user.id, self);

/**
 * Whether the member `self` pays the reward of a party, and gets back what is left of it. In clubs the club's
 * owner pays, otherwise the host.
 */
export const paysForParty = (party: Party, self: string | undefined): boolean =>
  party.club_id ? !isPaidByOwner(party.club_id) : ownsParty(party, self);

/** Whether the member is the owner or the secretary of the party. */
export const leadsParty = (party: Party, self: string | undefined): boolean =>
  ownsParty(party, self) || (party.assistant !== undefined && sameId(party.assistant.id, self));

const notYet = [PartyStatus.UnderCheck, PartyStatus.Rejected];

/** Whether the party's chat can be entered from its page. */
export function canChat(party: Party, self: string | undefined): boolean {
  if (!leadsParty(party, self)) return party.join_status === PartyJoinStatus.Approved;
  return !notYet.includes(party.status) && party.join_status !== PartyJoinStatus.Kicked;
}

/**
 * Whether the member can apply to a party. Members who were refused or removed, or who left, can apply again.
 */
export const canApply = ({ status, join_status }: Party): boolean =>
  status !== PartyStatus.Ended && status !== PartyStatus.Canceled && join_status <= PartyJoinStatus.NoApply;

const { UnderCheck, Rejected, Started, Ended, Canceled } = PartyStatus;

/** The actions of a party's leaders, by the party's state. States that aren't listed allow all actions. */
const choices: { [Status in PartyStatus]?: TextKey[] } = {
  [UnderCheck]: ['editPartyInfo', 'cancelParty'],
  [Rejected]: ['editPartyInfo', 'cancelParty'],
  [Started]: ['invitesFriendsToParty'],
  [Ended]: ['editPartyInfo', 'invitesFriendsToParty'],
  [Canceled]: ['editPartyInfo', 'invitesFriendsToParty'],
};

/** Returns the actions that a party's leader can choose from. Only the owner can cancel the party. */
export const choicesFor = (party: Party, self: string | undefined): TextKey[] =>
  (choices[party.status] ?? ['editPartyInfo', 'invitesFriendsToParty', 'cancelParty']).filter(
    (choice) => choice !== 'cancelParty' || ownsParty(party, self),
  );
