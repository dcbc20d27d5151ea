import type { worldWallApi } from '../../src/api/worldWallApi';
import { FileType } from '../../src/core/enums';
import { WorldWallOpEnum, type WorldWallPost, WorldWallStatusEnum } from '../../src/models/worldWall';
import type { Backend, Call, Handler, HandlerFor } from '../backend';
import { earn, pay } from '../money';
import { personOf } from '../people';
import type { Comment, Post } from '../records';
import { notFound, Refusal } from '../refusal';
import type { StoredFile } from '../state';
import { prices } from './app';
import { before, page } from './page';

/** The world wall: posts with pictures, likes that cost diamonds, and comments. */

const commentOf = (backend: Backend, { id, user, informed, context, created_at, deleted }: Comment) => ({
  id,
  context,
  created_at,
  user: personOf(backend, user),
  informed_user: informed ? personOf(backend, informed) : undefined,
  status: deleted ? -1 : 1,
});

/** The post's author reads all comments, everybody else only those from and to himself. */
const readableComments = ({ user: author, comments }: Post, me: string): Comment[] =>
  comments.filter(({ deleted, user, informed }) => !deleted && [author, user, informed].includes(me));

function postInfo(backend: Backend, post: Post, me: string): WorldWallPost {
  const { id, status, context, city, location, created_at, file_num } = post;
  const like_num = Object.values(post.likes).reduce((sum, num) => sum + num, 0);
  const comments = readableComments(post, me);
  return {
    id,
    status,
    context,
    city,
    location,
    created_at,
    file_num,
    like_num,
    user: personOf(backend, post.user),
    user_id: post.user,
    files: post.files.map(({ path, poster, ...file }) => ({
      ...file,
      file_url: backend.address(path),
      thumb_file_url: poster && backend.address(poster),
    })),
    diamond_reward: like_num * prices.world_moment_like_prices,
    user_like_num: post.likes[me] ?? 0,
    like_people_num: Object.keys(post.likes).length,
    comments_num: comments.length,
    comments: comments.slice(-3).map((comment) => commentOf(backend, comment)),
  };
}

/** Returns posts, the newest first. The author sees a post at once, others when its files have arrived. */
export const visiblePosts = ({ state }: Backend, me: string): Post[] =>
  Object.values(state.posts)
    .filter((post) => !post.deleted && (post.status === WorldWallStatusEnum.Pass || post.user === me))
    .toReversed();

function postOf({ backend, params }: Call): Post {
  const post = backend.state.posts[params.id];
  if (!post || post.deleted) throw notFound('Post');
  return post;
}

export const list: HandlerFor<typeof worldWallApi.getWorldWallList> = ({ backend, me, query }) => {
  const all = before(visiblePosts(backend, me.id), query.sync_time);
  const wanted = query.user_id ? all.filter(({ user }) => user === query.user_id) : all;
  const { list, total } = page(wanted, query);
  return { list: list.map((post) => postInfo(backend, post, me.id)), total };
};

export const one: HandlerFor<typeof worldWallApi.getWorldWallMsgDetail> = (call) => {
  const { backend, me } = call;
  const post = postOf(call);
  return {
    ...postInfo(backend, post, me.id),
    comments: readableComments(post, me.id).map((comment) => commentOf(backend, comment)),
    likes: Object.entries(post.likes).map(([id, num]) => ({ user: personOf(backend, id), num })),
  };
};

export const newest: HandlerFor<typeof worldWallApi.getNewestWorldWall> = ({ backend, me, query }) => {
  const post = visiblePosts(backend, me.id).find(({ user }) => user !== me.id);
  if (!post || post.created_at <= Number(query.time ?? 0)) return {};
  return { id: post.id, user: personOf(backend, post.user) };
};

const postsInLastDay = (backend: Backend, me: string): number =>
  Object.values(backend.state.posts).filter(
    ({ user, created_at }) => user === me && created_at > backend.clock.seconds() - 86_400,
  ).length;

/** The price of the member's next post on the world wall: one a day is free. */
export const price: HandlerFor<typeof worldWallApi.makeSureWorldWall> = ({ backend, me }) => ({
  flag_moment_diamond: postsInLastDay(backend, me.id) ? prices.world_moment_prices : 0,
});

export const create = ((call) => {
  const { backend, me, body } = call;
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  if (postsInLastDay(backend, me.id)) pay(me, prices.world_moment_prices);
  const file_num = Number(body.file_num) || 0;
  const post: Post = {
    id: String(backend.store.newId()),
    user: me.id,
    status: file_num ? WorldWallStatusEnum.Uploading : WorldWallStatusEnum.Pass,
    context: String(body.context ?? ''),
    city: body.city,
    location: body.location,
    created_at: backend.clock.seconds(),
    file_num,
    files: [],
    likes: {},
    comments: [],
  };
  backend.state.posts[post.id] = post;
  if (!file_num) announce(backend, post);
  return { ...postInfo(backend, post, me.id), remain_diamond: me.info.diamond };
}) satisfies HandlerFor<typeof worldWallApi.createWorldWall>;

/** Adds an uploaded file to its post. With the last one, everybody can see the post. */
export function attach(
  backend: Backend,
  file: StoredFile,
  { id, sort }: { id: unknown; sort: number },
): void {
  const post = backend.state.posts[String(id)];
  if (!post || post.deleted) throw new Refusal('Post Is Gone', 455);
  if (post.user !== file.owner) throw new Refusal('Not Yours');
  const poster = file.poster ? backend.state.files[file.poster] : undefined;
  post.files = post.files.filter((one) => one.sort !== Number(sort));
  post.files.push({
    type: file.type === FileType.Video ? FileType.Video : FileType.Image,
    path: `/files/${file.name}`,
    poster: poster && `/files/${poster.name}`,
    width: file.width ?? 0,
    height: file.height ?? 0,
    duration: file.duration,
    sort: Number(sort),
  });
  post.files.sort((a, b) => a.sort - b.sort);
  if (post.files.length < post.file_num || post.status === WorldWallStatusEnum.Pass) return;
  post.status = WorldWallStatusEnum.Pass;
  announce(backend, post);
}

function announce(backend: Backend, { id, user, created_at }: Post): void {
  backend.post.news(1, { id, created_at, user: personOf(backend, user) });
}

export const like: HandlerFor<typeof worldWallApi.praiseMessage> = (call) => {
  const { backend, me, body } = call;
  const post = postOf(call);
  const num = Number(body.num);
  if (!Number.isInteger(num) || num < 1) throw new Refusal('Wrong Number', 400);
  const least_diamond = prices.world_moment_like_prices;
  const diamonds = num * least_diamond;
  const { diamond: remain_diamond } = me.info;
  if (remain_diamond < diamonds)
    throw new Refusal('Diamond Not Enough', 403, { least_diamond, remain_diamond }); // the app expects the price of a single like
  pay(me, diamonds);
  earn(backend.member(post.user), diamonds);
  post.likes[me.id] = (post.likes[me.id] ?? 0) + num;
  notifyReaders(backend, post, me.id, WorldWallOpEnum.Praise, { like_num: num });
  return { remain_diamond: me.info.diamond };
};

export const comment: HandlerFor<typeof worldWallApi.commentMessage> = (call) => {
  const { backend, me, body, params } = call;
  const post = backend.state.posts[params.id];
  if (!post || post.deleted) throw new Refusal('Moment Not Exists');
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  const answered = post.comments.find(({ user, deleted }) => !deleted && user === body.informed_user_id);
  if (body.informed_user_id && !answered) throw new Refusal('Comment Not Exists');
  const written: Comment = {
    id: String(backend.store.newId()),
    user: me.id,
    informed: body.informed_user_id ? String(body.informed_user_id) : undefined,
    context: String(body.context ?? ''),
    created_at: backend.clock.seconds(),
  };
  post.comments.push(written);
  notifyReaders(backend, post, me.id, WorldWallOpEnum.Comment, { comment: written.id }, written.informed);
  return { id: written.id };
};

function notifyReaders(
  backend: Backend,
  post: Post,
  user: string,
  type: WorldWallOpEnum,
  what: { like_num?: number; comment?: string },
  informed?: string,
): void {
  const created_at = backend.clock.seconds();
  for (const to of new Set([post.user, informed])) {
    if (!to || to === user) continue;
    backend.state.postNotices.push({ to, user, type, post: post.id, created_at, ...what });
    const written = post.comments.find(({ id }) => id === what.comment);
    const base = { moment_id: post.id, created_at, user: personOf(backend, user) };
    backend.post.notify(to, 'world_moment_msg', {
      type,
      comment: written && { ...base, ...commentOf(backend, written) },
      like: what.like_num ? { ...base, like_num: what.like_num } : undefined,
    });
  }
}

export const remove: Handler = (call) => {
  const post = postOf(call);
  if (post.user !== call.me.id) throw new Refusal('Not Yours');
  post.deleted = true;
};

export const removeComment: Handler = ({ backend, me, params }) => {
  for (const post of Object.values(backend.state.posts)) {
    const found = post.comments.find(({ id, deleted }) => id === params.id && !deleted);
    if (!found) continue;
    if (found.user !== me.id && post.user !== me.id) throw new Refusal('Not Yours');
    found.deleted = true;
    return;
  }
  throw notFound('Comment');
};

export const notices: HandlerFor<typeof worldWallApi.getWorldWallMessageCenterList> = ({
  backend,
  me,
  query,
}) => {
  const mine = backend.state.postNotices.filter(({ to }) => to === me.id).toReversed();
  return {
    list: page(mine, query).list.map(({ type, user, post: id, comment, like_num, created_at }) => {
      const post = backend.state.posts[id];
      const written = post.comments.find((one) => one.id === comment);
      const [file] = postInfo(backend, post, me.id).files;
      return {
        type,
        like_num,
        created_at,
        file,
        status: written?.deleted ? -1 : 1,
        context: written?.context,
        user: personOf(backend, user),
        moment_id: id,
        moment_status: post.deleted ? -2 : post.status,
      };
    }),
  };
};
