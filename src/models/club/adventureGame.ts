import { sameId } from '../../core/sameId';
import type { Chat } from '../chat/Chat';
import { ChatSystemMsgType as Notice } from '../chat/ChatSystemMsgType';
import { ChatContentType } from '../chat/enums';
import type { UserBase } from '../user/UserBase';
import { AdvTaskSubmitStatus } from './enums';

const { Unsubmitted, Reunsubmitted, Submitted } = AdvTaskSubmitStatus;

/** The two decks of cards: dares and truths. */
export enum AdventureGameTypeEnum {
  Risk = 1,
  Truth = 2,
}

/** A player of the game. `task_type` says whether he has answered the card. */
export interface AdventureUser extends Pick<UserBase, 'id' | 'nickname' | 'avatar'> {
  task_type: AdvTaskSubmitStatus;
}

/** A club's truth-or-dare game, which begins when all shares of its red packet are taken. */
export interface ClubAdventureGameInfo {
  /** The game's card. `expiry_time` is in seconds, as number or text. */
  adventure_game: {
    id: number;
    type: AdventureGameTypeEnum;
    content: string;
    expiry_time: number | string;
  };
  packet: { id: number | string; pid?: number | string; total_money: number };
  /** The only player of the game, if `users_new` is missing. */
  user?: AdventureUser;
  users_new?: AdventureUser[];
  /** The member whose video was refused. */
  reject_user?: { id: string; nickname: string; message_id: string };
}
type Game = ClubAdventureGameInfo;

const mustAnswer = ({ task_type }: AdventureUser): boolean =>
  task_type === Unsubmitted || task_type === Reunsubmitted;

const playersOf = ({ users_new, user }: Game): AdventureUser[] =>
  (users_new ?? [user && { ...user, task_type: Unsubmitted }]).filter((player) => player != null);

export const answered = (game: Game, userId: string, task_type: AdvTaskSubmitStatus): Game => ({
  ...game,
  users_new: playersOf(game).map((player) => (sameId(player.id, userId) ? { ...player, task_type } : player)),
});

/** Returns the game with its old card, but with the players and the end time that a notice has brought. */
const restarted = (game: Game | undefined, { adventure_game: next, users_new }: Game): Game | undefined =>
  game && next
    ? { ...game, users_new, adventure_game: { ...game.adventure_game, expiry_time: next.expiry_time } }
    : game;

/**
 * For each kind of notice, how it changes the game. `sent` is the record that the service sent: any field may
 * be missing.
 */
const steps: {
  [Kind in Notice]?: (game: Game | undefined, sent: Game, self: string) => Game | undefined;
} = {
  [Notice.AdventureGameStart]: (game, sent) => (sent.adventure_game ? sent : game),
  [Notice.ClubAdvTaskRestart]: restarted,
  /** A player has passed the card on to the club. */
  [Notice.DeliverAdventureGame]: (game, { user }) =>
    game && user ? answered(game, user.id, Submitted) : game,
  [Notice.ClubAdvTaskMutiDeliverEnd]: (game, sent, self) =>
    sent.adventure_game && sameId(sent.user?.id, self) ? sent : restarted(game, sent),
};

/** Whether a message changes the game of its club. */
export const isGameNews = (chat: Chat): boolean =>
  chat.contentType === ChatContentType.System
    ? chat.content.type in steps
    : chat.contentType === ChatContentType.Video && chat.content.clubAdventureGameSubmit !== undefined;

/** Returns the game after a message that changes it. Call it only for messages that `isGameNews` accepts. */
export function follow(game: Game | undefined, chat: Chat, self: string): Game | undefined {
  if (chat.contentType !== ChatContentType.System) return game && answered(game, chat.sender, Submitted);
  return steps[chat.content.type]!(game, (chat.content.data ?? {}) as Game, self);
}

/**
 * The game as the club's room shows it; `undefined` once all players have answered or the time is over. `now`
 * in milliseconds.
 */
export function openGame(game: Game | undefined, now: number): Game | undefined {
  const expiry_time = Number(game?.adventure_game?.expiry_time) || 0;
  if (!game || !(Number(game.adventure_game?.id) > 0) || expiry_time * 1000 <= now) return undefined;
  const users_new = playersOf(game);
  if (!users_new.some(mustAnswer)) return undefined;
  return { ...game, users_new, adventure_game: { ...game.adventure_game, expiry_time } };
}
