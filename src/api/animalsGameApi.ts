import type { animalGameRecordType } from '../models/games/animals';
import { BaseApi } from './BaseApi';
import type { Id } from './types';

export interface GameDetail {
  /** The result of the last draw; empty when there is none. */
  win_string?: string;
  /** The prize pool. */
  diamondsmoney: number;
  userdiamonds: number;
  /** How many bets the member can still place today. `config_total` is the number for a whole day. */
  surplus_total?: number;
  config_total?: number;
}

export interface BetRecord {
  note_detail: string;
  prize: animalGameRecordType;
  income: number;
}

export interface BetsReply {
  total: number;
  list: BetRecord[];
  /** Diamonds that the bets cost. */
  money: number;
  /** The draw that the bets are for. */
  handicap: { add_time: string };
}

export interface DrawRecord {
  id: Id;
  add_time: string;
  win_string: string;
  /** The diamonds that the member staked on this draw. */
  hare_fees: number;
  income: number;
}

interface LuckyStar {
  user_id: string;
  avatar: string;
  nickname: string;
  income: number;
}

/** One draw: its result and prizes, the luckiest members, and the member's own bets. */
export interface AnimalsGameDailyModel {
  win_string: string | null;
  add_time: string;
  poolchange: number;
  prize_config: { one?: number; two?: number; three?: number };
  fuxing: LuckyStar[] | null;
  betsrecord: { total: number; list: BetRecord[]; money: number; income?: number };
}

/** The game in which members bet on the five animals of a daily draw. */
class AnimalsGameApi extends BaseApi {
  getAnimalsGameDetail = () => this.get<GameDetail>('/guess/gethandicap');

  bet = (body: { note_detail: string }) => this.post('/guess/dobets', 'caller checks', body);

  oneKeybet = (body: { note_detail_arr: string[] }) =>
    this.post('/guess/batch_dobets', 'caller checks', body);

  getGameRecords = (query: { pos: number; limit: number }) => this.get<BetsReply>('/guess/betsRecord', query);

  getGuessHistory = (pos: number, limit: number) =>
    this.get<{ list: DrawRecord[] }>('/guess/handicapHistory', { pos, limit });

  getGuessDaily = (pos: number, limit: number, id: Id) =>
    this.get<AnimalsGameDailyModel>('/guess/daily', { pos, limit, id });

  getAnimalsGameSwitch = () => this.get<{ is_off: number }>('/guess/switchs');

  /** Returns the prize pool, or the cached one if the request fails. */
  getDiamond = () => this.get<{ diamond: number }>('/guess/getdiamond', undefined, { canCache: true });
}

export const animalsGameApi = new AnimalsGameApi();
