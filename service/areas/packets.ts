import type { clubApi } from '../../src/api/clubApi';
import type { rechargeApi } from '../../src/api/rechargeApi';
import { Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import type { Call, Handler, HandlerFor } from '../backend';
import { addToWorld, worldNotice } from '../chat/world';
import { clubOf, isMember, tellClub } from '../clubs';
import { pay, wholeNumber } from '../money';
import { announcedFrom, checkPacket, newPacket, packetOf, takeShare } from '../packets';
import { guestOf, joined, partyNotice, partyOf } from '../parties';
import { baseOf } from '../people';
import type { Club, Packet, Party } from '../records';
import { notFound, Refusal } from '../refusal';
import { prices } from './app';
import { priceOfSkipping, taskOn } from './clubTasks';
import { checkPlayer, startGame } from './games';
import { page } from './page';

interface Place {
  least: number;
  most: number;
  fields: Pick<Packet, 'club' | 'party'>;
}

/** For each kind of packet: where members can send it, the smallest sum and the most shares. */
const places: Partial<Record<PackType, (call: Call, total: number) => Place>> = {
  [PackType.Reward]: clubPlace,
  [PackType.Task]: (call) => ({ ...clubPlace(call), least: 0 }),
  [PackType.World]: (_, total) => ({
    least: 1000,
    most: Math.min(Math.floor(total / 10), prices.world_packet_max_num),
    fields: {},
  }),
  [PackType.PartyReward]: ({ backend, me, body }) => {
    const party = partyOf(backend, body.party_id);
    if (!party.guests[me.id]) throw new Refusal('Not In Party');
    guestOf(party, me);
    return { least: 10, most: joined(party) + 1, fields: { party: party.id } };
  },
};

function clubPlace({ backend, me, body }: Call): Place {
  const club = clubOf(backend, body.club_id);
  if (!isMember(club, me.id)) throw new Refusal('U R Not Club Member');
  if (club.flag_freeze) throw new Refusal('Club Banned');
  return { least: 10, most: Object.keys(club.members).length, fields: { club: club.id } };
}

const requestedSums = ({ total_money, user_num }: Call['body']) => ({
  total_money: wholeNumber(total_money, 1, 1_000_000),
  total_num: Number(user_num),
  task: undefined,
});

/**
 * A packet that a member sends instead of doing the club's task. Its sum is fixed, and it has a share for
 * each other member.
 */
function insteadOfTask({ backend, body }: Call) {
  const club = clubOf(backend, body.club_id);
  const task = taskOn(backend, club, backend.clock.now()).id;
  if (body.task_id !== task) throw new Refusal('Task Is Over');
  return {
    total_money: priceOfSkipping(club) / backend.settings.diamondsPerYuan,
    total_num: Math.max(1, Object.keys(club.members).length - 1),
    task,
  };
}

/** A packet that comforts the guests of a cancelled party has one share for each of them. */
const forEveryGuest = ({ backend, body }: Call) => ({
  ...requestedSums(body),
  total_num: joined(partyOf(backend, body.party_id)),
});

function sumsOf(type: PackType, call: Call) {
  if (type === PackType.Task) return insteadOfTask(call);
  return type === PackType.PartyReward && !call.body.user_num
    ? forEveryGuest(call)
    : requestedSums(call.body);
}

/** Sends a packet. The sender pays for all shares at once. */
export const send: HandlerFor<typeof clubApi.sendClubPacket> = (call) => {
  const { backend, me, body } = call;
  const type = Number(body.type) as PackType;
  const { total_money, total_num, task } = sumsOf(type, call);
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  const place = places[type]?.(call, total_money);
  if (!place) throw new Refusal('Unknown Type', 400);
  if (total_money < place.least) throw new Refusal('Wrong Amount', 400);
  if (!Number.isInteger(total_num) || total_num < 1) throw new Refusal('Wrong Number', 400);
  if (total_num > place.most) throw new Refusal('Num Over Club Member', 403, { member_num: place.most });

  const diamonds = Math.ceil(total_money * backend.settings.diamondsPerYuan);
  pay(me, diamonds);
  const memo = String(body.memo ?? '').slice(0, 100);
  const packet = newPacket(backend, me.id, {
    type,
    total_money,
    total_num,
    diamonds,
    memo,
    task,
    ...place.fields,
  });
  announce(call, packet);
  return { id: packet.id, user_num: total_num, total_money, remain_diamond: me.info.diamond };
};

const named = ({ id, name }: Club | Party) => ({ id, name });

function announce({ backend, me, body }: Call, packet: Packet): void {
  const sender = baseOf(backend, me);
  const { id, type, memo, total_money, total_num } = packet;
  const shown = { id, type, memo, total_money, total_num };
  if (packet.club) {
    const message = {
      club_id: packet.club,
      sender,
      packet: shown,
      memo,
      message_no: body.message_no || `packet_${id}`,
    };
    const club = clubOf(backend, packet.club);
    tellClub(backend, club, 'group_packet', message);
    if (total_money >= announcedFrom) worldNotice(backend, 5, { sender, packet: shown, club: named(club) });
  } else if (packet.party) {
    const party = partyOf(backend, packet.party);
    partyNotice(backend, party, 3, { sender, packet: shown });
    if (total_money >= announcedFrom)
      worldNotice(backend, 13, { sender, packet: shown, party: named(party) });
  } else {
    const stamp = { event_id: backend.store.newId(), server_time: backend.clock.seconds() };
    addToWorld(backend, { cmd: 'world_packet', data: { ...stamp, sender, packet: shown } });
  }
}

export const check: HandlerFor<typeof clubApi.preReceivePacket> = ({ backend, me, params }) => {
  const packet = packetOf(backend, params.id);
  checkPacket(backend, me, packet);
  checkPlayer(backend, me, packet);
  return { world_packet_overtime: packet.expires_at - packet.created_at };
};

export const take: HandlerFor<typeof clubApi.receivePacket> = ({ backend, me, params }) => {
  const packet = packetOf(backend, params.id);
  checkPacket(backend, me, packet);
  checkPlayer(backend, me, packet);
  takeShare(backend, me, packet);
  if (!packet.left.length) startGame(backend, packet);
  const { id, type, total_money } = packet;
  return {
    packet: { id, type, total_money, sender: baseOf(backend, backend.member(packet.sender)) },
    flag_last: packet.left.length ? Flag.no : Flag.yes,
  };
};

export const detail: HandlerFor<typeof clubApi.getClubPacketDetail> = ({ backend, me, params, query }) => {
  const packet = packetOf(backend, params.id);
  const own = packet.taken.find(({ user }) => user === me.id);
  const shares = packet.taken.map(({ cents }) => cents);
  const most = Math.max(...shares);
  // There is no luckiest share before all are taken, or if all are alike.
  const hasLuck = !packet.left.length && Math.min(...shares) < most;
  const { id, nickname } = baseOf(backend, backend.member(packet.sender));
  const game = backend.state.games[packet.game ?? ''];
  return {
    type: packet.type,
    sender: { id, nickname },
    memo: packet.memo,
    total_money: packet.total_money,
    total_num: packet.total_num,
    has_receive_num: packet.taken.length,
    current_user_packet_status: own ? Flag.yes : Flag.no,
    current_user_packet_money: (own?.cents ?? 0) / 100,
    adventure_game: game && { type: game.type, content: game.content },
    list: page(packet.taken, query).list.map(({ user, cents, at }) => {
      const { id, nickname, vip } = baseOf(backend, backend.member(user));
      return {
        id,
        nickname,
        vip,
        receive_money: cents / 100,
        receive_at: at,
        biggest: hasLuck && cents === most,
      };
    }),
  };
};

export const brief: HandlerFor<typeof clubApi.getPacketBrief> = ({ backend, params }) => {
  const { over, left, total_num, taken } = packetOf(backend, params.id);
  return { status: over && left.length ? -1 : 1, total_num, has_receive_num: taken.length };
};

/** The packet that the club's owner gives every day. */
export const daily: HandlerFor<typeof clubApi.getClubPacketAccessibility> = ({ backend, params }) => {
  const packet = Object.values(backend.state.packets).findLast(
    ({ club, type }) => club === params.id && type === PackType.Everyday,
  );
  if (!packet) throw notFound('Packet');
  return { packet_id: packet.id, total_money: packet.total_money, sender_id: packet.sender };
};

export const sent: Handler = (({ backend, me, query }) => {
  const mine = Object.values(backend.state.packets).filter(({ sender }) => sender === me.id);
  return {
    list: page(mine.toReversed(), query).list.map((packet) => ({
      id: packet.id,
      type: `${packet.type}` as const,
      questionnaire_id: packet.questionnaire,
      total_money: packet.total_money,
      total_num: packet.total_num,
      receive_num: packet.taken.length,
      send_time: packet.created_at,
    })),
  };
}) satisfies HandlerFor<typeof rechargeApi.getPackList<'send'>>;

export const received: Handler = (({ backend, me, query }) => {
  const mine = Object.values(backend.state.packets).flatMap((packet) =>
    packet.taken.filter(({ user }) => user === me.id).map((share) => ({ packet, share })),
  );
  const newestFirst = mine.toSorted((a, b) => b.share.at - a.share.at);
  return {
    list: page(newestFirst, query).list.map(({ packet, share }) => {
      const { id, avatar } = baseOf(backend, backend.member(packet.sender));
      return {
        type: packet.type,
        receive_ticket: Math.round((share.cents * backend.settings.diamondsPerYuan) / 100),
        receive_at: Math.floor(share.at / 1000),
        user: { id, avatar },
      };
    }),
  };
}) satisfies HandlerFor<typeof rechargeApi.getPackList<'receive'>>;
