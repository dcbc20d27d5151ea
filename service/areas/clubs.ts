import type { clubApi } from '../../src/api/clubApi';
import { Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import { type ClubInfo, ClubMemberType, ClubPacketStatus } from '../../src/models/club';
import type { Backend, Call, Handler, HandlerFor } from '../backend';
import {
  clubLine,
  clubNotice,
  clubOf,
  isManager,
  isMember,
  leave,
  managedClub,
  newClub,
  payForClub,
  release,
} from '../clubs';
import { pay, refund, wholeNumber } from '../money';
import { joinedTooLate } from '../packets';
import { baseOf, lookOf } from '../people';
import type { Club } from '../records';
import { Refusal } from '../refusal';
import { defineReview } from '../reviews';
import type { Member } from '../state';
import { prices } from './app';
import { groupByInitial } from './friends';
import { before, page } from './page';

/** The times of day at which a club's daily packet can go out. */
export const sendTimes = ['12:00:00', '15:00:00', '18:00:00', '20:00:00', '21:00:00', '22:00:00'].map(
  (time, index) => ({ id: index + 1, time }),
);

const todaysPacket = (backend: Backend, club: Club) =>
  Object.values(backend.state.packets).findLast(
    (packet) => packet.club === club.id && packet.type === PackType.Everyday && !packet.over,
  );

function packetStatus(backend: Backend, club: Club, me: string): ClubPacketStatus {
  const packet = todaysPacket(backend, club);
  if (!packet) return ClubPacketStatus.NotSend;
  if (packet.taken.some(({ user }) => user === me)) return ClubPacketStatus.Received;
  const isReceiver = club.owner !== me && isMember(club, me) && !joinedTooLate(club, me, packet);
  return packet.left.length && isReceiver ? ClubPacketStatus.CanReceive : ClubPacketStatus.CanotReceive;
}

/** The yuan that a member has received from a club's daily packets. */
const receivedFrom = ({ state }: Backend, club: Club, member: string): number =>
  Object.values(state.packets)
    .filter((packet) => packet.club === club.id && packet.type === PackType.Everyday)
    .flatMap(({ taken }) => taken)
    .reduce((sum, { user, cents }) => sum + (user === member ? cents / 100 : 0), 0);

/** What a member is to a club: 0 a stranger, 1 an applicant, 2 a member, 3 a member who may invite. */
function membershipFlag({ state }: Backend, club: Club, me: string): number {
  if (isManager(club, me)) return 3;
  if (isMember(club, me)) return 2;
  const waits = Object.values(state.clubRequests).some(
    (request) => request.club === club.id && request.user === me && !request.inviter && request.status === 0,
  );
  return waits ? 1 : 0;
}

/** Whether a club hides its members: in private mode, strangers see only the club and its owner. */
const isSecret = (club: Club, me: Member): boolean => Boolean(club.flag_privacy) && !isMember(club, me.id);

function clubInfo(backend: Backend, club: Club, me: Member): ClubInfo {
  const owner = backend.member(club.owner);
  const own = club.members[me.id];
  const ids = Object.keys(club.members);
  const faces = isSecret(club, me) ? [] : ids.filter((one) => one !== club.owner);
  const packets = Object.values(backend.state.packets).filter((packet) => packet.club === club.id);
  const { id, notice, gender_limit, created_at, send_time_id, packet_money } = club;
  return {
    id,
    name: nameFor(backend, club, me.id),
    notice,
    gender_limit,
    created_at,
    send_time_id,
    packet_money,
    assistant: isSecret(club, me) ? [] : club.assistant,
    owner: { id: owner.id, ...lookOf(backend, owner) },
    member_num: ids.length,
    picture_member_user: [club.owner, ...faces].slice(0, 6),
    join_time: own?.joined,
    membership_flag: membershipFlag(backend, club, me.id),
    send_time: sendTimes.find((time) => time.id === send_time_id),
    packet_status: packetStatus(backend, club, me.id),
    total_packet_money: packets.reduce((sum, { total_money }) => sum + total_money, 0),
    total_receive_money: receivedFrom(backend, club, me.id),
    unread_num: 0,
    flag_banned: Flag.no,
    flag_chat: club.flag_chat,
    flag_freeze: club.flag_freeze,
    flag_disturb: own?.flag_disturb ?? Flag.no,
    flag_privacy: club.flag_privacy,
    flag_super_club: club.flag_super_club,
    flag_super_club_video: club.flag_super_club_video,
  };
}

const announceChange = (backend: Backend, club: Club): void => {
  const { id, flag_super_club_video } = club;
  for (const member of Object.keys(club.members)) {
    const name = nameFor(backend, club, member);
    backend.post.notify(member, 'club_changed', { club: { id, name, flag_super_club_video } });
  }
};

/** New names of clubs. A refusal gives back what the change has cost: diamonds, or the free first change. */
const names = defineReview<{ name: string; diamonds: number }>('club name', {
  refused: { en: "Your club's new name was not approved", zh: '您俱乐部的新名称未通过审核' },
  decide(backend, { subject, wanted: { name, diamonds } }, approved) {
    const club = backend.state.clubs[subject];
    if (!club) return;
    if (approved) club.name = name;
    else if (diamonds) refund(backend, backend.member(club.owner), diamonds, 'back_diamond');
    else club.renamed = false;
    announceChange(backend, club);
  },
});

/** The club's name as `reader` sees it: until a new one is approved, only those who manage the club see it. */
function nameFor(backend: Backend, club: Club, reader: string): string {
  const asked = isManager(club, reader) ? names.waiting(backend, club.id) : undefined;
  return asked?.wanted.name ?? club.name;
}

// ── Clubs and their members ────────────────────────────────────────────────────────────────────────────────

/**
 * Returns clubs. `type`: 1 the newest, 2 those with the largest daily packets, 3 those whose name contains a
 * text.
 */
export const list: HandlerFor<typeof clubApi.getClubList> = ({ backend, me, query }) => {
  const all = Object.values(backend.state.clubs);
  const orders: Record<string, () => Club[]> = {
    1: () => before(all, query.time).toSorted((a, b) => b.created_at - a.created_at),
    2: () => all.toSorted((a, b) => b.packet_money - a.packet_money),
    3: () =>
      query.name ? all.filter(({ name }) => name.toLowerCase().includes(query.name!.toLowerCase())) : [],
  };
  const sorted = orders[query.type ?? '']?.();
  const newer = (sorted ?? all).filter(({ created_at }) => created_at >= Number(query.start_time ?? 0));
  const { list, total } = page(newer, query);
  return { list: list.map((club) => clubInfo(backend, club, me)), total };
};

export const info: HandlerFor<typeof clubApi.getClubInfo> = ({ backend, me, query }) => {
  const club = clubOf(backend, query.club_id);
  const members = query.get_members === 'true' ? { members: people(backend, club, me) } : {};
  return { ...clubInfo(backend, club, me), ...members };
};

/** The clubs of a member: `found_list` those it made, `list` those it joined. */
export const ofMember: HandlerFor<typeof clubApi.getJoinedClubList> = ({ backend, me, query }) => {
  const member = query.user_id ? backend.member(query.user_id) : me;
  const clubs = Object.values(backend.state.clubs).filter(
    (club) => isMember(club, member.id) && (club.owner === member.id || !isSecret(club, me)),
  );
  const show = (club: Club) => clubInfo(backend, club, me);
  return {
    list: clubs.filter(({ owner }) => owner !== member.id).map(show),
    found_list: clubs.filter(({ owner }) => owner === member.id).map(show),
  };
};

function people(backend: Backend, club: Club, me: Member) {
  if (isSecret(club, me)) return [];
  return Object.entries(club.members).map(([id, { task_ignore_flag }]) => {
    const { nickname, avatar, vip } = baseOf(backend, backend.member(id));
    const type =
      club.owner === id
        ? ClubMemberType.Owner
        : club.assistant.includes(id)
          ? ClubMemberType.Secretary
          : ClubMemberType.Normal;
    const packet_status = packetStatus(backend, club, id);
    return {
      id,
      nickname,
      avatar,
      vip,
      type,
      total_receive_money: receivedFrom(backend, club, id),
      task_ignore_flag,
      packet_status,
    };
  });
}

export const members: HandlerFor<typeof clubApi.getClubMemberList> = ({ backend, me, params, query }) => {
  const all = people(backend, clubOf(backend, params.id), me);
  const wanted =
    query.type && query.type !== '-1' ? all.filter(({ type }) => type === Number(query.type)) : all;
  // The order of a club's members, by their roles: the owner first, then the secretaries.
  const rank = [2, 0, 1];
  return page(
    wanted.toSorted((a, b) => rank[a.type] - rank[b.type]),
    query,
  );
};

export const memberGroups: HandlerFor<typeof clubApi.getFriendListFromApi> = ({ backend, me, params }) => ({
  list: groupByInitial(people(backend, clubOf(backend, params.id), me)).map(([group, list]) => ({
    group,
    members: list,
  })),
});

export const packetTimes: HandlerFor<typeof clubApi.getPackTimeList> = () => ({ list: sendTimes });

// ── For owners and secretaries ─────────────────────────────────────────────────────────────────────────────

/** Throws if a club's name is taken. "Club Exists": an earlier request of the member has created the club. */
const checkName = ({ backend, me }: Call, name: string, own?: Club) => {
  const taken = Object.values(backend.state.clubs).find((club) => club !== own && club.name === name);
  if (taken) throw new Refusal(taken.owner === me.id && !own ? 'Club Exists' : 'Name Already In Use');
};

/** Reads how many yuan each member shall receive a day. */
const dailyPacket = (sent: unknown) => wholeNumber(sent, 10, 10_000);

/** Creates a club. A member's first one is free, but requires enough diamonds for a daily packet. */
export const create: HandlerFor<typeof clubApi.createClub> = (call) => {
  const { backend, me, body } = call;
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  const name = String(body.name ?? '').trim();
  if (!name) throw new Refusal('Name Missing', 400);
  checkName(call, name);
  const owned = Object.values(backend.state.clubs).filter(({ owner }) => owner === me.id).length;
  if (owned >= 3) throw new Refusal('Max Club Num');
  const price = owned ? prices.open_multiple_club_diamond : 0;
  const packet_money = dailyPacket(body.packet_money);
  const least_diamond = price + packet_money * backend.settings.diamondsPerYuan;
  if (me.info.diamond < least_diamond)
    throw new Refusal('Diamond Not Enough', 403, { least_diamond, remain_diamond: me.info.diamond });
  pay(me, price);
  const { gender_limit, send_time_id, notice } = body;
  const fields = { name, gender_limit, send_time_id, packet_money, notice };
  const club = newClub(backend, me.id, fields);
  const others = backend.post.connectedMembers().filter((id) => id !== me.id);
  const new_club = { club_id: club.id, created_at: club.created_at, user_id: me.id };
  backend.post.news(8, { new_club }, others);
  return clubInfo(backend, club, me);
};

export const update: Handler = (call) => {
  const { backend, me, params, body } = call;
  const club = managedClub(backend, me, params.id);
  const packet_money = dailyPacket(body.packet_money ?? club.packet_money);
  const known = nameFor(backend, club, me.id);
  const name = String(body.name ?? known).trim();
  if (name !== known) {
    if (!name) throw new Refusal('Name Missing', 400);
    checkName(call, name, club);
    // A club's first change of its name is free.
    const price = club.renamed ? prices.change_club_name_diamond : 0;
    payForClub(backend, club, me, price);
    club.renamed = true;
    const paid = names.waiting(backend, club.id)?.wanted.diamonds ?? 0;
    names.ask(backend, me.id, club.id, { name, diamonds: paid + price });
  }
  club.packet_money = packet_money;
  for (const field of ['notice', 'gender_limit', 'send_time_id'] as const)
    if (body[field] !== undefined) Object.assign(club, { [field]: body[field] });
  announceChange(backend, club);
};

export const isChangeFree: HandlerFor<typeof clubApi.preUpdateClubInfo> = ({ backend, params }) => ({
  flag: clubOf(backend, params.id).renamed ? Flag.no : Flag.yes,
});

export const setPrivacy: HandlerFor<typeof clubApi.updatePrivacyStatus> = ({ backend, me, body }) => {
  const club = clubOf(backend, body.club_id);
  if (!isManager(club, me.id)) throw new Refusal('Member no authority');
  if (backend.member(club.owner).info.vip! < prices.club_open_private_mode_vip)
    throw new Refusal('Vip Grade Low');
  club.flag_privacy = Number(body.flag_privacy) ? Flag.yes : Flag.no;
  return { flag_privacy: club.flag_privacy };
};

export const setVideoApplication: HandlerFor<typeof clubApi.updateFlagSuperClubVideo> = ({
  backend,
  me,
  body,
}) => {
  const club = managedClub(backend, me, body.club_id);
  if (!club.flag_super_club) throw new Refusal('Club R Ordinary');
  club.flag_super_club_video = Number(body.flag_super_club_video) ? Flag.yes : Flag.no;
  announceChange(backend, club);
  return { flag_super_club_video: club.flag_super_club_video };
};

const superClubPrice = 10_000;

export const upgrade: HandlerFor<typeof clubApi.updateSuperClub> = ({ backend, me, body }) => {
  const club = managedClub(backend, me, body.club_id);
  const owner = backend.member(club.owner);
  if (club.flag_super_club) throw new Refusal('Club R Super Club');
  if (owner.info.vip! < prices.upgrade_super_club_vip)
    throw new Refusal(owner === me ? 'vip Not Enough' : 'Owner vip Not Enough');
  payForClub(backend, club, me, superClubPrice);
  club.flag_super_club = Flag.yes;
  club.flag_super_club_video = Flag.yes;
  clubNotice(backend, club, 29, { user: baseOf(backend, me) });
  announceChange(backend, club);
  return { remain_diamond: owner.info.diamond };
};

// ── Members ────────────────────────────────────────────────────────────────────────────────────────────────

export const mute: Handler = ({ backend, me, params, body }) => {
  const own = clubOf(backend, params.id).members[me.id];
  if (!own) throw new Refusal('U R Not Club Member');
  own.flag_disturb = Number(body.flag_disturb) ? Flag.yes : Flag.no;
};

/** Leaves a club. When the owner leaves, the club ends for everybody. */
export const quit: Handler = ({ backend, me, params }) => {
  const club = clubOf(backend, params.id);
  if (!isMember(club, me.id)) throw new Refusal('U R Not Club Member');
  if (club.owner !== me.id) {
    leave(club, me.id);
    const { nickname } = me.info;
    clubLine(backend, club, 8, { en: `${nickname} left the club`, zh: `${nickname}退出了俱乐部` });
    return;
  }
  if (club.flag_freeze) throw new Refusal('Club Banned');
  release(backend, club, 1, me.id);
};

export const removeMember: Handler = ({ backend, me, params }) => {
  const club = clubOf(backend, params.id);
  const { user } = params;
  if (!isManager(club, me.id)) throw new Refusal('Member no authority');
  if (!isMember(club, user)) throw new Refusal('User R Not Club Member');
  if (club.owner === user) throw new Refusal('No kick owner');
  if (club.assistant.includes(user) && club.owner !== me.id) throw new Refusal('No authority');
  leave(club, user);
  backend.post.notify(user, 'removed_out_from_club', { club_id: club.id });
};
