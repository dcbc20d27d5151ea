import { Flag } from '../../core/enums';
import { sameId } from '../../core/sameId';
import type { Chat } from '../chat/Chat';
import { ChatSystemMsgType as Notice } from '../chat/ChatSystemMsgType';
import { ChatContentType, PackType } from '../chat/enums';
import type { Payload } from '../payload';
import { PacketFlag, PartyStatus, SigninFlag } from './enums';
import type { PartyChatInfoDto } from './PartyChatInfo';

type News = Partial<PartyChatInfoDto>;

/** The member has joined the party, or been added to it. */
const joined = (signin_flag: SigninFlag) => (data: Payload) => {
  if (!data.party) return { isKickout: Flag.no, signin_flag };
  const { name, join_num, appoint_time, status, packet_status, head_pic_url, small_pic_url } = data.party;
  const { flag_top, flag_no_disturb } = data.party;
  return {
    name,
    join_num,
    appoint_time,
    status,
    head_pic_url,
    small_pic_url,
    flag_top,
    flag_no_disturb,
    packet_flag: packet_status,
    signin_flag,
    isKickout: Flag.no,
  };
};

const count = ({ join_num }: Payload): News => ({ join_num });

const notices: { [Kind in Notice]?: (data: Payload, reader: string) => News | undefined } = {
  [Notice.PartyAutoCreate]: joined(SigninFlag.NoNeed),
  [Notice.PartySelfJoin]: joined(SigninFlag.NoSign),
  [Notice.PartyMemberJoin]: count,
  [Notice.PartyMemberQuit]: count,
  [Notice.PartyMemberSignUp]: ({ user }, reader) =>
    sameId(user?.id, reader) ? { signin_flag: SigninFlag.Signed } : undefined,
  [Notice.PartyStart]: () => ({ status: PartyStatus.Started }),
  [Notice.PartyOver]: () => ({ status: PartyStatus.Ended }),
  [Notice.PartyRelease]: () => ({ status: PartyStatus.Canceled }),
  [Notice.PartyKickOut]: () => ({ isKickout: Flag.yes, signin_flag: SigninFlag.NoSign }),
  [Notice.PartyAppointTimeModify]: ({ appoint_time }) => ({ appoint_time }),
};

/** The changes of a party that a message of its chat announces; `undefined` for most messages. */
export function partyNews({ contentType, content, owner }: Chat): News | undefined {
  if (contentType === ChatContentType.Packet)
    return Number(content.type) === PackType.Party ? { packet_flag: PacketFlag.Sended } : undefined;
  if (contentType !== ChatContentType.System) return undefined;
  return notices[content.type]?.((content.data ?? {}) as Payload, owner);
}
