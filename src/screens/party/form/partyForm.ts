import type { ApiFailure } from '../../../api/ApiFailure';
import { Flag, flagOf } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import type { TextKey } from '../../../i18n/keys';
import { thousands } from '../../../i18n/thousands';
import { translate } from '../../../i18n/translate';
import type { PartyBase, PartyBody, PartyDetail } from '../../../models/party';
import { dialogOf, tellGradeTooLow } from '../../../services/overlay/dialogOf';
import { offerDiamonds, type Refusals } from '../../../services/refusal/tellRefusal';
import { newParty, partyChange } from '../../../services/spending/parties';
import { type PaymentQuestion, spend } from '../../../services/spending/spend';
import { UserUtil } from '../../../services/user/UserUtil';
import { diamondsInWords } from '../../../services/wallet/amounts';
import { PartyInfo } from '../../../stores/party/PartyStore';
import { clamp } from '../../../utils/clamp';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { paysForParty } from '../detail/rights';
import { partyNow } from '../partyNow';
import { partyStates } from '../refusals';

export const guests = { least: 2, most: 99 };

/** A member's reservation at a merchant, from which a party can be created. */
export interface Reservation {
  nickname: string;
  location: string;
  location_uid: string;
  num: number;
  /** The time for which the table is reserved, in seconds since 1970. */
  reserve_time: number;
  city: string;
  address: string;
  reserve_id: number | string;
}

/** The fields that tie a new party to a club or a reservation. */
export type Origin = Pick<PartyBody, 'type' | 'club_id' | 'reserve_id'>;

const possibleGuests = (num: unknown) => clamp(Number(num) || guests.least, guests.least, guests.most);

export const fromParty = (party: PartyDetail): PartyInfo =>
  new PartyInfo({
    partyName: party.name,
    partyTimesNum: party.appoint_time,
    partyArea: party.location,
    partyUid: party.location_uid,
    partyCity: party.city,
    address: party.address,
    partyNum: party.num,
    partyRedEnvelops: String(party.packet_money),
    partyJDJPflag: party.ticket_hotel_flag === Flag.yes,
    partyIntroduce: party.description,
    anonymous: party.flag_anonymous === Flag.yes,
  });

export const fromReservation = ({ nickname: nickName, ...data }: Reservation): PartyInfo =>
  new PartyInfo({
    // `format` would add invisible marks to Arabic names, and they would be stored with the party.
    partyName: translate('youPartName').replace('${nickName}', () => nickName),
    partyTimesNum: Number(data.reserve_time),
    partyArea: data.location,
    partyUid: data.location_uid,
    partyCity: data.city,
    address: data.address,
    partyNum: possibleGuests(data.num),
  });

/** Returns the message for the first field of the party's form that is missing or invalid. */
export function missingIn(info: PartyInfo): TextKey | undefined {
  const { partyTimesNum: time, partyNum } = info;
  if (!info.partyName) return 'inputName';
  if (time === undefined) return 'inputTime';
  if (time !== 0 && time * 1000 < TimeUtils.now()) return 'alertTimes';
  if (!info.partyArea) return 'inputArea';
  if (partyNum < guests.least || partyNum > guests.most) return 'partyInvitedMinNumisTwo';
  return info.partyRedEnvelops ? undefined : 'inputRedEnvelop';
}

const bodyOf = (info: PartyInfo): PartyBase => ({
  name: info.partyName,
  appoint_time: info.partyTimesNum ?? 0,
  location_uid: info.partyUid,
  location: info.partyArea,
  city: info.partyCity,
  num: info.partyNum,
  packet_money: Math.floor(Number(info.partyRedEnvelops)),
  ticket_hotel_flag: flagOf(info.partyJDJPflag),
  description: info.partyIntroduce,
  address: info.address,
  flag_anonymous: flagOf(info.anonymous),
});

/** Tells which VIP grade a host needs to stay anonymous. */
export function tellAnonymousVip(): Promise<void> {
  const text = format(translate('canNotAnonymousContent'), { num: UserUtil.getPartyAnonymousVip() });
  return tellGradeTooLow('canNotAnonymousTitle', { text });
}

const refusals: Refusals = {
  ...partyStates,
  'Diamond Not Enough': offerDiamonds('balanceInsufficientRecharging'),
  'Can Not Be Earlier Than Now': 'alertTimes',
  'Can Not Decrease Diamond': 'hongbaoOnlyBeIncreased',
  'vip grade low': tellAnonymousVip,
  'Club Banned': 'clubIsFrozen',
  'Club Freezed': 'clubWasPutInFreeze',
};

const wrongFields: Record<string, TextKey | undefined> = {
  'invalid param name': 'inputName',
  'invalid param appoint_time': 'inputTime',
  'invalid param city': 'inputArea',
  'invalid param packet_money': 'inputRedEnvelop',
};

const showOwnParties = () => createStores().renderStore.setPartyTabIndex(1, ['tab1', 'tab2']);

const wrongField = ({ status, message }: ApiFailure) =>
  status === 400 && ui.toast(translate(wrongFields[message] ?? 'repubished'));

/** Publishes a new party. Resolves to whether the form can be closed. */
export async function publish(info: PartyInfo, origin: Origin): Promise<boolean> {
  const body = { ...bodyOf(info), ...origin };
  const { paid, isTold } = await spend(newParty, body, body.packet_money, {
    loading: translate('partyPublish'),
    refusals,
    otherwise: wrongField,
  });
  if (!paid) return false;
  const { partyStore } = createStores();
  if (info === partyStore.partyInfo) partyStore.clearPartyInfo();
  showOwnParties();
  if (!isTold) ui.toast(translate('partySuccess'), 'success');
  return true;
}

/**
 * Returns the confirmation of a changed party. If the reward got smaller, it names who gets the difference
 * back.
 */
function changedText(party: PartyDetail, returned = 0): string {
  if (returned <= 0) return translate('partyAlterSuccess');
  const whose = translate(
    paysForParty(party, createStores().selfStore.userInfo?.id) ? 'rewardPacketParty' : 'rewardPacketParty1',
  );
  return `${translate('partyAlterSuccess')}\n${translate('moreDiamonds')}${thousands(returned)}${whose}`;
}

/**
 * The fields of a party's place, which are changed together. Otherwise a place could be combined with the
 * city that another leader has chosen meanwhile.
 */
const place: (keyof PartyBase)[] = ['location_uid', 'location', 'city', 'address'];

/**
 * Applies the fields changed in the form to the party's current state, so that another leader's changes are
 * kept.
 */
function changedBody(shown: PartyDetail, current: PartyDetail, info: PartyInfo): PartyBase {
  const [before, now, own] = [bodyOf(fromParty(shown)), bodyOf(fromParty(current)), bodyOf(info)];
  const isChanged = (field: keyof PartyBase) => own[field] !== before[field];
  const isOwn = (field: keyof PartyBase) =>
    place.includes(field) ? place.some(isChanged) : isChanged(field);
  const fields = (Object.keys(own) as (keyof PartyBase)[]).filter(isOwn);
  return { ...now, ...Object.fromEntries(fields.map((field) => [field, own[field]])) };
}

/** Returns the question that is asked when changing a party costs more than the form has shown. */
const askAgain = (price: number): PaymentQuestion => {
  const text = format(translate('priceChanged'), { price: diamondsInWords(price) });
  return { dialog: dialogOf('editPartyInfo', { text }, 'confirm', 'cancel') };
};

/** Saves the changes of a published party. Resolves to whether the form can be closed. */
export async function change(shown: PartyDetail, info: PartyInfo): Promise<boolean> {
  const { id } = shown;
  const isHere = pageInFront();
  const now = await partyNow(shown);
  const body = changedBody(shown, now, info);
  // The reward may have changed since the form opened, for example because reviewers refused a higher one.
  const price = body.packet_money - now.packet_money;
  const isDearer = price > bodyOf(info).packet_money - shown.packet_money;
  if (isDearer && !isHere()) return false; // don't ask about the price above another page
  const { paid, answer, isTold } = await spend(partyChange, { id, body, clubId: shown.club_id }, price, {
    question: isDearer ? askAgain(price) : undefined,
    loading: true,
    refusals,
    otherwise: wrongField,
  });
  if (!paid) return false;
  showOwnParties();
  if (answer) eventConfig.emitPartyModifySuccessfully(answer.party);
  if (!isTold) ui.toast(changedText(shown, answer?.diamond_change), 'success');
  return true;
}
