import type { animalsGameApi } from '../../src/api/animalsGameApi';
import type { clubApi } from '../../src/api/clubApi';
import { betPrice, drawHour } from '../../src/models/games/animals';
import type { Backend, Handler, HandlerFor } from '../backend';
import { worldNotice } from '../chat/world';
import { clubNotice, isMember } from '../clubs';
import { pay } from '../money';
import { baseOf } from '../people';
import type { AnimalBet, AnimalGame } from '../records';
import { notFound, Refusal } from '../refusal';
import type { Member } from '../state';
import { dateOf, dayOf, momentOf } from '../zone';
import { page } from './page';

/** A raffle: five animals are drawn every evening. Members who bet on the right ones win diamonds. */

const betsADay = 10;
/** How many seconds before the draw the last bets are accepted. */
const betsCloseBefore = 120;
/** How many seconds before the draw the world channel is reminded of it. */
const remindBefore = 600;

/**
 * The prizes, by how many animals of a bet are right. `prize` is the number by which phones know the prize.
 * Each bet wins `diamonds`. In addition, all bets with the same prize divide their `share` of the jackpot.
 */
const prizes = [
  { prize: 0, diamonds: 0, share: 0 },
  { prize: 4, diamonds: 50, share: 0 },
  { prize: 3, diamonds: 100, share: 0.04 },
  { prize: 2, diamonds: 100, share: 0.08 },
  { prize: 1, diamonds: 100, share: 0.14 },
  { prize: -1, diamonds: 100, share: 0.34 },
];

const drawAnimalNumbers = () => Array.from({ length: 5 }, () => 1 + Math.floor(Math.random() * 5)).join('');
const hits = (bet: string, result: string) =>
  [...bet].filter((digit, index) => digit === result[index]).length;
const betsOf = (bets: AnimalBet[], { id }: Member) => bets.filter(({ user }) => user === id);

function groupBy<Key>(bets: AnimalBet[], keyOf: (bet: AnimalBet) => Key): Map<Key, AnimalBet[]> {
  const groups = new Map<Key, AnimalBet[]>();
  for (const bet of bets) groups.set(keyOf(bet), [...(groups.get(keyOf(bet)) ?? []), bet]);
  return groups;
}

const sum = (bets: AnimalBet[]) => bets.reduce((total, { income = 0 }) => total + income, 0);

/** Returns the time of the first draw after `from`, both in seconds. */
function nextDraw(from: number): number {
  const [year, month, day] = dateOf(from * 1000);
  const today = momentOf(year, month, day, drawHour) / 1000;
  return from < today ? today : today + 86_400;
}

export const detail: HandlerFor<typeof animalsGameApi.getAnimalsGameDetail> = ({ backend, me }) => {
  const { pool, draws, bets } = backend.state.animals;
  return {
    win_string: draws.at(-1)?.win_string,
    diamondsmoney: pool,
    userdiamonds: me.info.diamond,
    surplus_total: betsADay - betsOf(bets, me).length,
    config_total: betsADay,
  };
};

function placeBets(backend: Backend, me: Member, notes: unknown[]): void {
  const game = backend.state.animals;
  if (!notes.length) throw new Refusal('note_detail is none');
  if (!notes.every((note) => /^[1-5]{5}$/.test(String(note)))) throw new Refusal('Wrong Bet', 400);
  if (game.draw_at - backend.clock.seconds() < betsCloseBefore)
    throw new Refusal('No bet is allowed 2 minutes before the opening of the prize');
  if (betsOf(game.bets, me).length + notes.length > betsADay) throw new Refusal('he number of bets is full');
  pay(me, betPrice * notes.length, 'Not enough diamonds');
  game.pool += (betPrice / 2) * notes.length;
  game.bets.push(...notes.map((note) => ({ user: me.id, note_detail: String(note) })));
  tellPool(backend);
}

/** Tells everybody who is online how many diamonds the next draw can bring. */
const tellPool = (backend: Backend): void =>
  backend.post.news(14, { guess_getdiamond: { diamond: backend.state.animals.pool } });

export const bet: Handler = ({ backend, me, body }) => placeBets(backend, me, [body.note_detail]);

export const betMany: Handler = ({ backend, me, body }) =>
  placeBets(backend, me, Array.isArray(body.note_detail_arr) ? body.note_detail_arr : []);

export const coming: HandlerFor<typeof animalsGameApi.getGameRecords> = ({ backend, me, query }) => {
  const { bets, draw_at } = backend.state.animals;
  const mine = betsOf(bets, me).map(({ note_detail }) => ({ note_detail, prize: 0, income: 0 }));
  const money = mine.length * betPrice;
  return { ...page(mine, query), money, handicap: { add_time: dayOf(draw_at * 1000) } };
};

export const history: HandlerFor<typeof animalsGameApi.getGuessHistory> = ({ backend, me, query }) => ({
  list: page(backend.state.animals.draws.toReversed(), query).list.map(({ bets, ...draw }) => {
    const mine = betsOf(bets, me);
    return { ...draw, hare_fees: mine.length * betPrice, income: sum(mine) };
  }),
});

const drawOf = ({ state }: Backend, id: unknown): AnimalGame['draws'][number] => {
  const found = state.animals.draws.find((draw) => draw.id === String(id));
  if (!found) throw notFound('Draw');
  return found;
};

/** The members who have won something, the largest sum first. */
function winners(backend: Backend, bets: AnimalBet[]) {
  const won = groupBy(
    bets.filter(({ income }) => income),
    ({ user }) => user,
  );
  return [...won]
    .map(([user, theirs]) => ({
      ...baseOf(backend, backend.member(user)),
      user_id: user,
      income: sum(theirs),
    }))
    .sort((a, b) => b.income - a.income);
}

export const daily: HandlerFor<typeof animalsGameApi.getGuessDaily> = ({ backend, me, query }) => {
  const { bets, add_time, win_string, poolchange } = drawOf(backend, query.id);
  const mine = betsOf(bets, me);
  const count = (level: number) => bets.filter(({ prize }) => prize === level).length;
  const records = mine.map(({ note_detail, prize = 0, income = 0 }) => ({ note_detail, prize, income }));
  return {
    win_string,
    add_time,
    poolchange,
    prize_config: { one: count(-1), two: count(1), three: count(2) },
    fuxing: winners(backend, bets).slice(0, 5),
    betsrecord: { ...page(records, query), money: mine.length * betPrice, income: sum(mine) },
  };
};

export const pool: HandlerFor<typeof animalsGameApi.getDiamond> = ({ backend }) => ({
  diamond: backend.state.animals.pool,
});

export const switches: HandlerFor<typeof animalsGameApi.getAnimalsGameSwitch> = () => ({ is_off: 0 });

export const ofClub: HandlerFor<typeof clubApi.getGuessDaily> = ({ backend, query }) => {
  const { add_time, win_string, bets } = drawOf(backend, query.handicap_id);
  const club = backend.state.clubs[query.club_id ?? ''];
  if (!club) throw notFound('Club');
  const list = winners(backend, bets).filter(({ user_id }) => isMember(club, user_id));
  return {
    date: add_time,
    win_string,
    list: page(list, query).list.map(({ user_id, nickname, income }) => ({
      user_id,
      nickname,
      diamond: income,
    })),
  };
};

/** Reminds the world channel of the next draw, while there is still time to bet. */
export function remindOfDraw(backend: Backend): void {
  const game = backend.state.animals;
  const left = game.draw_at - backend.clock.seconds();
  if (left > remindBefore || left < betsCloseBefore || game.reminded === game.draw_at) return;
  game.reminded = game.draw_at;
  worldNotice(backend, 10, { remain_time: Math.round(left / 60), jackpot_diamond: game.pool });
}

/** Draws the winning animals of the raffle, pays the prizes and announces the winners. */
export function drawAnimals(backend: Backend): void {
  const { state, store } = backend;
  const game = state.animals;
  const { bets, draw_at } = game;
  const win_string = drawAnimalNumbers();
  const before = game.pool;
  const levels = groupBy(bets, ({ note_detail }) => hits(note_detail, win_string));
  for (const [count, equal] of levels) {
    const { prize, diamonds, share } = prizes[count];
    const part = Math.floor((before * share) / equal.length);
    for (const one of equal) {
      Object.assign(one, { prize, income: diamonds + part });
      backend.member(one.user).info.diamond += diamonds + part;
      game.pool -= part;
    }
  }
  const id = String(store.newId());
  game.draws.push({ id, add_time: dayOf(draw_at * 1000), win_string, poolchange: game.pool - before, bets });
  game.bets = [];
  game.draw_at = nextDraw(Math.max(draw_at, backend.clock.seconds()));

  tellPool(backend);
  tellWorldOfDraw(backend);
  for (const club of Object.values(state.clubs)) {
    const prize_diamond = sum(bets.filter(({ user }) => isMember(club, user)));
    if (prize_diamond) clubNotice(backend, club, 15, { prize_diamond, handicap_id: id, club_id: club.id });
  }
}

/** Announces in the world channel which animals the raffle has drawn last, and who won most. */
export function tellWorldOfDraw(backend: Backend): void {
  const { id, win_string, bets } = backend.state.animals.draws.at(-1)!;
  const [luckiest] = winners(backend, bets);
  const luckystar_info = luckiest && { ...luckiest, receive_diamond: luckiest.income };
  worldNotice(backend, luckiest ? 11 : 12, { handicap_id: id, win_string, luckystar_info });
}

/** Adds three past draws of the animal raffle. */
export function seedAnimals(backend: Backend): void {
  const game = backend.state.animals;
  const today = nextDraw(backend.clock.seconds());
  const players = Object.keys(backend.state.members).slice(0, 12);
  game.pool = 86_400;
  for (const ago of [3, 2, 1]) {
    game.draw_at = today - ago * 86_400;
    game.bets = players.flatMap((user) => [1, 2].map(() => ({ user, note_detail: drawAnimalNumbers() })));
    const win_string = drawAnimalNumbers();
    for (const bet of game.bets) {
      const { prize, diamonds } = prizes[hits(bet.note_detail, win_string)];
      Object.assign(bet, { prize, income: diamonds });
    }
    const draw = { add_time: dayOf(game.draw_at * 1000), win_string, poolchange: 400 * ago, bets: game.bets };
    game.draws.push({ id: String(backend.store.newId()), ...draw });
  }
  game.bets = [];
  game.draw_at = today;
}
