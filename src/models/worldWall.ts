import type { FileType } from '../core/enums';
import type { UserBase } from './user';

type Person = Pick<UserBase, 'id' | 'avatar' | 'nickname' | 'vip'>;

export enum WorldWallStatusEnum {
  /** The author's phone is still uploading the files. */
  Uploading = 0,
  Apply = 1,
  Pass = 2,
}

export enum WorldWallOpEnum {
  Comment = 1,
  Praise = 2,
}

export interface WallFile {
  type: FileType.Image | FileType.Video;
  /** The path of a local file while the post is uploading. */
  file_url: string;
  /** A video's poster. */
  thumb_file_url?: string;
  /** Pixels; 0 when not known yet. */
  width: number;
  height: number;
  /** The file's place within the post, from 0. */
  sort: number;
  /** Milliseconds. */
  duration?: number;
}

export interface CommentDetail {
  id: string;
  context: string;
  /** Seconds. */
  created_at: number;
  user: Person;
  /** The member to whom the comment replies. */
  informed_user?: Person;
  /** -1 for a deleted comment. */
  status?: number;
}

/** A post of the world wall. */
export interface WorldWallPost {
  id: string;
  status: WorldWallStatusEnum;
  user: Person;
  user_id?: string;
  context: string;
  city?: string | null;
  location?: string | null;
  /** Seconds. */
  created_at: number;
  files: WallFile[];
  file_num?: number;
  /** Diamonds earned through likes. */
  diamond_reward: number;
  /**
   * The number of likes from all members. `user_like_num` are those from the signed-in member, and
   * `like_people_num` is how many members liked the post.
   */
  like_num?: number;
  user_like_num: number;
  like_people_num: number;
  /** The members who liked the post. Missing in lists of posts. */
  likes?: { user: Person; num: number }[];
  comments_num: number;
  comments: CommentDetail[];
}

/** Somebody liked or commented on one of the member's posts. */
export interface WorldWallMessageCenterDetail {
  type: WorldWallOpEnum;
  /** -1 for a deleted comment. */
  status: number;
  context?: string;
  like_num?: number;
  file?: Pick<WallFile, 'type' | 'file_url' | 'thumb_file_url'>;
  user: Person;
  created_at: number;
  moment_id: string;
  /** -2 for a deleted post. */
  moment_status: number;
}

/** Returns a changed copy of a post; the post itself is never changed. */
export type PostChange = (post: WorldWallPost) => WorldWallPost;

/** Adds likes that the signed-in member has given to a post. */
export const liked =
  (count: number, diamonds: number): PostChange =>
  (post) => ({
    ...post,
    like_people_num: (post.like_people_num ?? 0) + (Number(post.user_like_num) ? 0 : 1),
    user_like_num: (post.user_like_num ?? 0) + count,
    like_num: (post.like_num ?? 0) + count,
    diamond_reward: post.diamond_reward + diamonds,
  });

/** The temporary id of a comment begins like this, until the service has stored the comment. */
export const pendingIdPrefix = 'on its way ';
export const isPendingComment = ({ id }: CommentDetail): boolean => String(id).startsWith(pendingIdPrefix);

/** Adds a comment, unless the post has been loaded again meanwhile and has it already. */
export const commented =
  (comment: CommentDetail): PostChange =>
  (post) =>
    post.comments.some(({ id }) => id === comment.id)
      ? post
      : { ...post, comments: [...post.comments, comment], comments_num: post.comments_num + 1 };

export const uncommented =
  (commentId: string): PostChange =>
  (post) => {
    const comments = post.comments.filter(({ id }) => id !== commentId);
    return { ...post, comments, comments_num: post.comments_num - (post.comments.length - comments.length) };
  };

/**
 * Adds the likes and comments of others since the post was loaded. `fresh` comes from a list, which has only
 * the last comments of a post: older ones aren't added.
 */
export const withNews =
  (fresh: WorldWallPost): PostChange =>
  (post) => {
    const { like_num, like_people_num, diamond_reward } = fresh;
    const onTheirWay = post.comments.filter(isPendingComment);
    const read = post.comments.filter((comment) => !isPendingComment(comment));
    const since = read.at(-1)?.created_at ?? 0;
    const isNew = ({ id, created_at }: CommentDetail) =>
      created_at >= since && !read.some((comment) => comment.id === id);
    return {
      ...post,
      like_num,
      like_people_num,
      diamond_reward,
      comments: [...read, ...fresh.comments.filter(isNew), ...onTheirWay],
      comments_num: fresh.comments_num + onTheirWay.length,
    };
  };
