import { createContext } from 'react';
import type { CommentDetail, WorldWallPost } from '../../models/worldWall';
import type { PostRef } from '../../services/world/wallPosts';
import type { LikeCheck } from './likes/WorldWallLikeService';

/** What a page offers to the posts on it: handlers and options, passed on by a context. */
export interface PostHost {
  /** True on the post's own page, which shows more details. */
  isDetail?: boolean;
  openFile(post: WorldWallPost, index: number): void;
  openHomePage(userId: string): void;
  comment(post: WorldWallPost): void;
  touchComment(post: PostRef, comment: CommentDetail): void;
  deleteComment(post: PostRef, comment: CommentDetail): void;
  deletePost(post: WorldWallPost): void;
  /** Closes the comment field. Called for a touch on the post that hits no control. */
  closeInput?(): void;
  likeCheck?: LikeCheck;
}

export const PostHostContext = createContext<PostHost | undefined>(undefined);
