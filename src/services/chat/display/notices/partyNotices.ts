import type { TextKey } from '../../../../i18n/keys';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { partyStartTimeShowPipe } from '../../../../utils/time/calendar';
import { timeInChina } from '../../../../utils/time/ownTime';
import { diamondsAsYuan } from '../../../wallet/amounts';
import { line, nickname, somebody, type Texts } from './noticeTexts';

/** The last words of a party's reminder, by the number of hours until the party. */
const reminders: Record<number, TextKey | undefined> = {
  1: 'onTimeToGo1',
  2: 'onTimeToGo2',
  24: 'onTimeToGo3',
};

export const partyNotices = {
  [Notice.PartyInvite]: ({ party }) =>
    line(
      translate('invitePartySystemText1'),
      `【${party?.name ?? ''}】`,
      translate('invitePartySystemText2'),
      translate('joinNow2'),
    ),

  [Notice.PartyAutoCreate]: 'partyGroupAutoCreate',
  [Notice.PartySelfJoin]: 'joinedPartyContent',
  [Notice.PartyMemberJoin]: somebody('user', 'joinedThisParty'),
  [Notice.PartyMemberSignUp]: ({ user }) => (user ? `${nickname(user)} ${translate('checkedIn')}` : ''),
  [Notice.PartyMemberQuit]: somebody('user', 'quiedThisGroup'),
  [Notice.PartyKickOut]: 'beleftGroup',

  [Notice.PartyStartNotify]: ({ remain_hour: hours }) =>
    hours == null
      ? ''
      : line(translate('partyHave'), hours, translate(reminders[Number(hours)] ?? 'onTimeToGo')),
  [Notice.PartyStart]: 'partyIsBegained',
  [Notice.PartyOver]: 'partyIsOver',

  [Notice.PartyRelease]: somebody('owner', 'canceledTheOfflineParty'),
  [Notice.PartyAppointTimeModify]: ({ owner, appoint_time, packet_money }) =>
    owner && appoint_time
      ? line(
          nickname(owner),
          translate('changePartDate'),
          partyStartTimeShowPipe(appoint_time) + timeInChina(appoint_time * 1000),
          translate('comma').trim(),
          translate('willAddHongbaoAmount'),
          diamondsAsYuan(packet_money),
        )
      : '',
  [Notice.PartyPacketModify]: ({ owner, packet_money }) =>
    owner ? line(nickname(owner), ' ', translate('haveAddHongbaoAmount'), diamondsAsYuan(packet_money)) : '',
  [Notice.PartyAddressModify]: ({ owner, location, address }) =>
    owner
      ? line(
          nickname(owner),
          ' ',
          translate('haveEditedAddress'),
          location,
          `(${translate('detailAddress')}${address ?? ''}) `,
        )
      : '',
} satisfies Texts;
