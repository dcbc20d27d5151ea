import type { clubApi } from '../../src/api/clubApi';
import type { uploadApi } from '../../src/api/uploadApi';
import { FileType, Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import { AdvTaskSubmitStatus } from '../../src/models/club';
import type { Backend, Call, Handler, HandlerFor } from '../backend';
import { worldNotice } from '../chat/world';
import { clubNotice, clubOf, isMember, tellClub } from '../clubs';
import { cards } from '../content/cards';
import { pay, wholeNumber } from '../money';
import { announcedFrom, newPacket } from '../packets';
import { baseOf } from '../people';
import type { Club, Game, Packet } from '../records';
import { notFound, Refusal } from '../refusal';
import type { Member } from '../state';

/**
 * Truth or dare: a member gives the club a packet with a card. When all shares are taken, the luckiest ones
 * must answer the card with a video, or pass it on with a packet of their own.
 */

/** Returns the number of a card, which also contains its deck (`type`). */
const numberOf = (type: number, index: number) => type * 100 + index;
const cardOf = (number: number): string => cards[Math.floor(number / 100)]?.[number % 100] ?? '';

/** How many seconds the players of truth or dare have for their answers. */
const answerTime = 600;

export const cardList: HandlerFor<typeof clubApi.getGameList> = ({ query }) => {
  const type = query.type === '2' ? 2 : 1;
  return { list: cards[type].map((content, index) => ({ id: numberOf(type, index), content })) };
};

const waits = (status: AdvTaskSubmitStatus) => status < 0;

function running(backend: Backend, club: string): Game | undefined {
  const now = backend.clock.seconds();
  return Object.values(backend.state.games).findLast((game) => {
    if (game.club !== club) return false;
    if (!game.expiry_time) return !backend.state.packets[game.packet].over;
    return now < game.expiry_time && Object.values(game.players).some(waits);
  });
}

function announce(backend: Backend, me: Member, packet: Packet, game: Game, messageNo?: string): void {
  tellClub(backend, clubOf(backend, game.club), 'group_packet', {
    club_id: game.club,
    sender: baseOf(backend, me),
    packet: {
      id: packet.id,
      type: PackType.Adventure,
      total_money: packet.total_money,
      total_num: packet.total_num,
      adventure_type: game.type,
      punish_number: game.punish_num,
    },
    memo: '',
    message_no: messageNo || `packet_${packet.id}`,
  });
}

export const create: HandlerFor<typeof clubApi.createAdventureGame> = (call) => {
  const { backend, me, body } = call;
  const club = clubOf(backend, body.club_id);
  if (!isMember(club, me.id)) throw new Refusal('U R Not Club Member');
  if (club.flag_freeze) throw new Refusal('Club Banned');
  if (body.pid) return passOn(call);
  if (running(backend, club.id)) throw new Refusal('Game Exists');
  const type = Number(body.type);
  const member_num = Object.keys(club.members).length;
  const total_money = wholeNumber(body.total_money, 100, 1_000_000);
  const total_num = wholeNumber(body.user_num, 1, Number.MAX_SAFE_INTEGER);
  if (total_num > member_num) throw new Refusal('Num Over Club Member', 403, { member_num });
  const punish_num = wholeNumber(body.punish_num ?? 1, 1, total_num);
  const diamonds = total_money * backend.settings.diamondsPerYuan;
  pay(me, diamonds);

  const packet = begin(backend, me, club.id, {
    type,
    punish_num,
    total_money,
    total_num,
    diamonds,
    content: String(body.adventure_conetent ?? cardOf(Number(body.adventure_subject_id))),
    messageNo: body.message_no,
  });
  if (total_money >= announcedFrom) {
    const { id, name } = club;
    worldNotice(backend, 17, { sender: baseOf(backend, me), packet: { total_money }, club: { id, name } });
  }
  return {
    id: packet.id,
    user_num: total_num,
    total_money,
    type,
    punish_num,
    remain_diamond: me.info.diamond,
  };
};

interface NewGame extends Pick<Game, 'type' | 'content' | 'punish_num'> {
  total_money: number;
  total_num: number;
  diamonds: number;
  messageNo?: string;
}

function begin(backend: Backend, me: Member, club: string, { messageNo, ...start }: NewGame): Packet {
  const { total_money, total_num, diamonds, type, content, punish_num } = start;
  const fields = { type: PackType.Adventure, total_money, total_num, diamonds, club };
  const packet = newPacket(backend, me.id, fields);
  const id = backend.store.newId();
  const open = { expiry_time: 0, players: {} };
  const game: Game = { id, club, sender: me.id, packet: packet.id, type, content, punish_num, ...open };
  packet.game = String(id);
  backend.state.games[id] = game;
  announce(backend, me, packet, game, messageNo);
  return packet;
}

/** Instead of answering a card, a player can pass it on to the club, with a new packet of the same sum. */
function passOn(call: Call) {
  const { backend, me, body } = call;
  const game = Object.values(backend.state.games).find(
    ({ id, packet }) => packet === String(body.pid) || String(id) === String(body.pid),
  );
  if (!game) throw notFound('Game');
  // A player who has answered the card, or has passed it on, can't pass it on again.
  if (!waits(game.players[me.id] ?? AdvTaskSubmitStatus.Submitted)) throw new Refusal('Not For You');
  if (backend.clock.seconds() >= game.expiry_time) throw new Refusal('Task Is Over');
  if (Object.keys(game.players).length > 1) throw new Refusal('Muti People Unable Pass');
  const { total_money } = backend.state.packets[game.packet];
  const diamonds = total_money * backend.settings.diamondsPerYuan;
  pay(me, diamonds);
  const fields = { type: PackType.Adventure, total_money, total_num: 1, diamonds, club: game.club };
  const packet = newPacket(backend, me.id, { ...fields, game: String(game.id) });
  game.players = { [me.id]: AdvTaskSubmitStatus.Submitted };
  game.packet = packet.id;
  game.expiry_time = 0;
  announce(backend, me, packet, game, body.message_no);
  clubNotice(backend, clubOf(backend, game.club), 18, { user: baseOf(backend, me) });
  const { type, punish_num } = game;
  return { id: packet.id, user_num: 1, total_money, type, punish_num, remain_diamond: me.info.diamond };
}

const playersOf = (backend: Backend, { players }: Game) =>
  Object.entries(players).map(([id, task_type]) => {
    const { nickname, avatar } = baseOf(backend, backend.member(id));
    return { id, nickname, avatar, task_type };
  });

function describeGame(backend: Backend, game: Game) {
  const { id, total_money, sender } = backend.state.packets[game.packet];
  const users_new = playersOf(backend, game);
  return {
    adventure_game: { id: game.id, type: game.type, content: game.content, expiry_time: game.expiry_time },
    // Players send their videos to `pid`, the member who chose the card.
    packet: { id, pid: game.sender, total_money, sender: baseOf(backend, backend.member(sender)) },
    user: users_new[0],
    users_new,
  };
}

/** Throws for the member who has just passed the card on: he can't take a share of its new packet. */
export function checkPlayer(backend: Backend, me: Member, { game }: Packet): void {
  if (backend.state.games[game ?? '']?.players[me.id] !== undefined)
    throw new Refusal('Adventure Tasks Forwarded');
}

/** Starts a game when its packet is over: the members with the largest shares must answer the card. */
export function startGame(backend: Backend, packet: Packet): void {
  const game = backend.state.games[packet.game ?? ''];
  const club = game && backend.state.clubs[game.club];
  // A player who passes the card on sends a new packet. From then on, the old packet can't start the game.
  const counts = game?.packet === packet.id && !game.expiry_time;
  if (!club || !counts || !packet.taken.length) return;
  const luckiest = packet.taken.toSorted((a, b) => b.cents - a.cents).slice(0, game.punish_num);
  game.players = Object.fromEntries(luckiest.map(({ user }) => [user, AdvTaskSubmitStatus.Unsubmitted]));
  game.expiry_time = backend.clock.seconds() + answerTime;
  // When a member takes a share, his phone shows that he has joined the game. For the last share, it does so
  // only at this notice.
  const last_receiver_id = packet.left.length ? undefined : packet.taken.at(-1)?.user;
  clubNotice(backend, club, 17, { type: 1, last_receiver_id, ...describeGame(backend, game) });
}

/** When the time is over, a notice mocks players who sent no video, or no new one after a rejection. */
export function endGame(backend: Backend, { club: id, players, expiry_time }: Game): void {
  const club = backend.state.clubs[id];
  if (!club || !expiry_time || backend.clock.seconds() < expiry_time) return;
  for (const [id, status] of Object.entries(players)) {
    if (!waits(status) || status === AdvTaskSubmitStatus.BeLaughed) continue;
    players[id] = AdvTaskSubmitStatus.BeLaughed;
    const type = status === AdvTaskSubmitStatus.Reunsubmitted ? 1 : 2;
    clubNotice(backend, club, 27, { type, user: baseOf(backend, backend.member(id)) });
  }
}

export const now: HandlerFor<typeof clubApi.getClubAdventureGame> = ({ backend, query }) => {
  const game = running(backend, query.club_id ?? '');
  if (!game) throw notFound('Game');
  return describeGame(backend, game);
};

export const submitVideo: HandlerFor<typeof uploadApi.uploadClubAdventureGameFile> = ({
  backend,
  me,
  body,
}) => {
  const game = backend.state.games[body.ad_id];
  if (!game) throw notFound('Game');
  if (game.players[me.id] === undefined) throw new Refusal('Not For You');
  if (clubOf(backend, game.club).flag_freeze) throw new Refusal('Club Banned');
  if (backend.clock.seconds() >= game.expiry_time) throw new Refusal('Task Is Over');
  const url = String(body.file_id);
  const { clubSubmissions } = backend.state;
  const known = Object.values(clubSubmissions).find(
    ({ user, task, file, rejected }) =>
      user === me.id && task === String(game.id) && file.url === url && !rejected,
  );
  if (known) return { submit_id: known.id };
  game.players[me.id] = AdvTaskSubmitStatus.Submitted;
  const id = String(backend.store.newId());
  clubSubmissions[id] = {
    id,
    club: game.club,
    user: me.id,
    message: '',
    task: String(game.id),
    kind: 'game',
    file: { url, thumbnail: body.thumbnail_url, content_type: FileType.Video },
    likes: {},
    created_at: backend.clock.seconds(),
  };
  return { submit_id: id };
};

/** The member who started the game can reject a video. The player must then send another one. */
export const rejectVideo: Handler = ({ backend, me, body }) => {
  const submission = backend.state.clubSubmissions[body.submit_id];
  const game = backend.state.games[submission?.task];
  if (!game) throw notFound('Submission');
  const club = clubOf(backend, game.club);
  if (club.flag_freeze) throw new Refusal('Club Banned');
  if (game.sender !== me.id) throw new Refusal('Not For You');
  if (Object.keys(submission.likes).length) throw new Refusal('Has Liked');
  if (submission.rejected) return; // a repeated rejection isn't announced again
  submission.rejected = true;
  game.players[submission.user] = AdvTaskSubmitStatus.Reunsubmitted;
  game.expiry_time = backend.clock.seconds() + answerTime;
  const { id, nickname } = baseOf(backend, backend.member(submission.user));
  const reject_user = { id, nickname, message_id: body.message_id };
  clubNotice(backend, club, 17, { type: 3, reject_user, ...describeGame(backend, game) });
};

/** Until this age, a club with more than one member can get a free game from the service, once. */
const freeGameAge = 30 * 86_400;
const freeGameMoney = 100;

const isOffered = ({ clock }: Backend, me: Member, club: Club) =>
  club.owner === me.id &&
  Object.keys(club.members).length > 1 &&
  !club.free_game &&
  clock.seconds() - club.created_at < freeGameAge;
const freeGameCard = (club: Club) => numberOf(1, Number(club.id) % cards[1].length);

export const freeGame: HandlerFor<typeof clubApi.getFreeGame> = ({ backend, me, query }) => {
  const club = clubOf(backend, query.club_id);
  const game_id = freeGameCard(club);
  return {
    is_free_game: isOffered(backend, me, club) ? Flag.yes : Flag.no,
    is_long_no: Flag.no,
    game_id,
    game_money: freeGameMoney,
    game_name: cardOf(game_id),
  };
};

export const startFreeGame: HandlerFor<typeof clubApi.sendFreeGame> = ({ backend, me, body }) => {
  const club = clubOf(backend, body.club_id);
  if (!isOffered(backend, me, club)) throw notFound('Free Game');
  club.free_game = 'waits';
  playFreeGame(backend, club);
  return { is_start: club.free_game === 'waits' ? Flag.no : Flag.yes };
};

/** Starts the free game that an owner has asked for, as soon as no other game runs in the club. */
export function playFreeGame(backend: Backend, club: Club): void {
  if (club.free_game !== 'waits' || running(backend, club.id)) return;
  club.free_game = 'played';
  begin(backend, backend.member(club.owner), club.id, {
    type: 1,
    content: cardOf(freeGameCard(club)),
    punish_num: 1,
    total_money: freeGameMoney,
    total_num: Math.min(Object.keys(club.members).length, 10),
    diamonds: 0,
  });
}
