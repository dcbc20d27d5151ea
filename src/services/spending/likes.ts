import { clubTaskApi } from '../../api/clubTaskApi';
import { competitionApi } from '../../api/competitionApi';
import { competitionLikeApi } from '../../api/competitionLikeApi';
import type { Balance, Id } from '../../api/types';
import { userApi } from '../../api/userApi';
import { worldWallApi } from '../../api/worldWallApi';
import { Flag, isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { sameId } from '../../core/sameId';
import { chatDao } from '../../db/chatDao';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { Amount } from '../../models/backendConfig';
import { liked } from '../../models/worldWall';
import { type Submission, showLiked } from '../chat/actions/tasks';
import { isMe } from '../user/isMe';
import { nicknameOf } from '../user/nicknameOf';
import { priceToday } from '../wallet/amounts';
import { changePost, type PostRef } from '../world/wallPosts';
import { payable } from './payable';
import { findRow, orUncounted, proofByCount } from './proof';
import { memberDecidesByBalance } from './searchRecords';

/** The service has no record of each like, only totals: a total that has grown proves a payment. */

async function priceOf(num: number, key: Amount): Promise<number | undefined> {
  const one = await priceToday(key);
  return one === undefined ? undefined : one * num;
}

const likesFor = (name: string, num = 1) => format(translate('likesFor'), { num, name });

interface PostLikes {
  post: PostRef;
  num: number;
  /** The price of all likes of the payment together, in diamonds. */
  price: number;
}

const ownLikesOf = async ({ post }: PostLikes) =>
  (await worldWallApi.getWorldWallMsgDetail(post.id)).user_like_num;

export const postLikes = payable<PostLikes, Balance>({
  kind: 'postLikes',
  subject: ({ post }) => post.id,
  name: ({ post, num }) => likesFor(post.user.nickname, num),
  addsUp: true,
  count: ownLikesOf,
  send: ({ post, num }) => worldWallApi.praiseMessage(post.id, num),
  requiredFields: ['remain_diamond'],
  priceNow: ({ num }) => priceOf(num, 'world_moment_like_prices'),
  find: async (wish, payment) => proofByCount(payment, await ownLikesOf(wish), wish.num),
  paid: ({ post, num, price }) => changePost(post, liked(num, price)),
});

interface EntryLikes {
  submitId: Id;
  num: number;
  /** 0 if the likes are private, otherwise 1. */
  flag: Flag;
}

async function ownLikesOfEntry({ submitId }: EntryLikes): Promise<number> {
  const load = async (pos: number, limit: number) =>
    (await competitionApi.getSingleCompUserInfo(submitId, 'like_ranking', pos, limit)).like_ranking;
  return (await findRow(load, ({ user }) => isMe(user.id)))?.like_num ?? 0;
}

export const entryLikes = payable<EntryLikes, Balance>({
  kind: 'entryLikes',
  subject: ({ submitId }) => String(submitId),
  async name({ submitId, num }) {
    const load = competitionApi.getSingleCompUserInfo(submitId, 'info', 0, 1);
    const name = await load.then(({ info }) => info.user.nickname).catch(() => '');
    return likesFor(name || translate('thisMember'), num);
  },
  addsUp: true,
  count: (wish) => ownLikesOfEntry(wish).catch(orUncounted),
  send: ({ submitId, num, flag }) => competitionLikeApi.praiseSubmit(submitId, num, flag),
  requiredFields: ['remain_diamond'],
  priceNow: ({ num }) => priceOf(num, 'competition_like_prices'),
  async find(wish, payment) {
    const proof = proofByCount(payment, await ownLikesOfEntry(wish), wish.num);
    // Private likes aren't in the ranking, so an unchanged count proves nothing.
    return proof === 'no' && wish.flag === Flag.no ? memberDecidesByBalance(payment) : proof;
  },
  provenByBalance: ({ flag }) => flag === Flag.no,
});

interface AnswerLike {
  /** The message with a member's answer to the club's task or to a truth-or-dare card. */
  chat: Submission;
}

const submissionIn = (content: Submission['content']) =>
  content.clubTaskSubmit ??
  ('clubAdventureGameSubmit' in content ? content.clubAdventureGameSubmit : undefined);

/** Own likes by message, counted on this phone: the club's notice with all likes comes later. */
const ownLikes = resetAtSignOut(new Map<string, number>());

async function ownLikesOfAnswer({ chat }: AnswerLike): Promise<number> {
  const me = createStores().selfStore.userInfo!.id;
  const { content } = ((await chatDao.queryById(chat.id, me)) ?? chat) as Submission;
  const own = submissionIn(content)?.praise_users?.find(({ userId }) => sameId(userId, me));
  return Math.max(Number(own?.num ?? 0), ownLikes.get(`${me} ${chat.id}`) ?? 0);
}

export const answerLike = payable<AnswerLike, Balance>({
  kind: 'answerLike',
  subject: ({ chat }) => chat.id,
  name: async ({ chat }) => likesFor(await nicknameOf(chat.sender)),
  addsUp: true,
  provenByEvent: true,
  count: ownLikesOfAnswer,
  send: ({ chat: { id, content } }) =>
    clubTaskApi.praiseClubTask(submissionIn(content)!.submit_id!, id, content.clubTaskSubmit ? 1 : 2),
  requiredFields: ['remain_diamond'],
  priceNow: ({ chat: { content } }) =>
    priceToday(content.clubTaskSubmit ? 'club_task_praise_diamond' : 'club_ad_game_praise_diamond'),
  find: async (wish, payment) => proofByCount(payment, await ownLikesOfAnswer(wish), 1),
  paid({ chat }, _, { owner, countBefore }) {
    ownLikes.set(`${owner} ${chat.id}`, Number(countBefore) + 1);
    return showLiked(chat);
  },
});

interface MissionLike {
  id: Id;
  /** The member who has done the mission. */
  userId: string;
}

/** The number of all likes of a mission, or -1 if the member hasn't liked it. */
async function likesOfMission({ id, userId }: MissionLike): Promise<number> {
  const load = (pos: number, limit: number) => userApi.getFinishedMissonList({ pos, limit, user_id: userId });
  const mission = await findRow(load, (one) => sameId(one.id, id));
  return mission && isYes(mission.thumbs_status) ? mission.thumbsnum : -1;
}

export const missionLike = payable<MissionLike, { remaining_diamonds: number; thumbsnum: number }>({
  kind: 'missionLike',
  subject: ({ id }) => String(id),
  name: async ({ userId }) => likesFor(await nicknameOf(userId)),
  addsUp: true,
  count: (wish) => likesOfMission(wish).catch(orUncounted),
  send: ({ id }) => userApi.likeMission({ submit_id: id }),
  requiredFields: ['remaining_diamonds', 'thumbsnum'],
  priceNow: () => priceToday('club_task_praise_diamond'),
  async find(wish, { countBefore }) {
    const now = await likesOfMission(wish);
    if (now === countBefore) return 'no';
    return countBefore === -1
      ? 'yes'
      : { shows: format(translate('allLikesShown'), { num: now, before: countBefore }) };
  },
});
