import { competitionApi } from '../../api/competitionApi';
import { competitionLikeApi } from '../../api/competitionLikeApi';
import type { Balance, Id } from '../../api/types';
import { worldWallApi } from '../../api/worldWallApi';
import type { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { liked } from '../../models/worldWall';
import { sameId } from '../../utils/sameId';
import { changePost, type PostRef } from '../world/wallPosts';
import { payable } from './journal';
import { proofByCount } from './proof';

/** Likes leave no record but the member's own count, to which taps that follow are added. */
const name = ({ num }: { num: number }) => format(translate('likesGiven'), { num });

interface PostLikes {
  post: PostRef;
  num: number;
  /** Diamonds for all of them. */
  price: number;
}

const ownLikesOf = async ({ post }: PostLikes) =>
  Number((await worldWallApi.getWorldWallMsgDetail(post.id)).user_like_num);

export const postLikes = payable<PostLikes, Balance>({
  kind: 'postLikes',
  subject: ({ post }) => post.id,
  name,
  addsUp: true,
  count: ownLikesOf,
  send: ({ post, num }) => worldWallApi.praiseMessage(post.id, num),
  reads: ['remain_diamond'],
  find: async (wish, payment) => proofByCount(payment, await ownLikesOf(wish), wish.num),
  paid: ({ post, num, price }) => changePost(post, liked(num, price)),
});

interface EntryLikes {
  submitId: Id;
  num: number;
  /** 0 for likes that are given privately. */
  flag: Flag;
}

const pageSize = 100;

async function ownLikesOfEntry({ submitId }: EntryLikes): Promise<number> {
  const me = createStores().selfStore.userInfo?.id;
  for (let pos = 0; ; pos += pageSize) {
    const answer = await competitionApi.getSingleCompUserInfo(submitId, 'like_ranking', pos, pageSize);
    const { list } = answer.like_ranking;
    const own = list.find(({ user }) => sameId(user.id, me));
    if (own || list.length < pageSize) return Number(own?.like_num ?? 0);
  }
}

export const entryLikes = payable<EntryLikes, Balance>({
  kind: 'entryLikes',
  subject: ({ submitId }) => String(submitId),
  name,
  addsUp: true,
  count: ownLikesOfEntry,
  send: ({ submitId, num, flag }) => competitionLikeApi.praiseSubmit(submitId, num, flag),
  reads: ['remain_diamond'],
  find: async (wish, payment) => proofByCount(payment, await ownLikesOfEntry(wish), wish.num),
});
