import type { TextKey } from '../../../i18n/keys';
import {
  PacketFlag,
  type PartyChatInfoDto,
  PartyMemberType,
  PartyStatus,
  SigninFlag,
} from '../../../models/party';
import type { Duty } from './duties';

type Known = Pick<PartyChatInfoDto, 'status' | 'signin_flag' | 'packet_flag'>;

/** The text and action of the button above a party's messages. Without a `duty` there is only the text. */
interface Offer {
  text: TextKey;
  duty?: Duty;
}

const end: Offer = { text: 'endParty', duty: 'partyEnd' };
const details: Offer = { text: 'tapForDetail', duty: 'partyDetail' };

const atTheParty: Record<SigninFlag, (isSent: boolean) => Offer> = {
  [SigninFlag.NoSign]: () => ({ text: 'clickSignIn', duty: 'sign' }),
  [SigninFlag.Signed]: () => ({ text: 'alreadySignedIn' }),
  // Only the party's owner needn't check in: the button sends the guests a packet, and then ends the party.
  [SigninFlag.NoNeed]: (isSent) => (isSent ? end : { text: 'sendHongbao', duty: 'sendPartyPacket' }),
};

export function dutyFor(
  { status, signin_flag, packet_flag }: Known,
  role: PartyMemberType,
): Offer | undefined {
  if (status === PartyStatus.Ended) return undefined;
  const isSent = packet_flag !== PacketFlag.NoSend;
  if (status === PartyStatus.Started && role !== PartyMemberType.Secretary)
    return atTheParty[signin_flag]?.(isSent);
  return isSent && role !== PartyMemberType.Normal ? end : details;
}
