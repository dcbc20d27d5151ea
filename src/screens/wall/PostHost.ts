import { createContext } from 'react';
import type { CommentDetail, WorldWallPost } from '../../models/worldWall';
import type { LikeCheck } from './likes/WorldWallLikeService';

/** What a page does about its posts. */
export interface PostHost {
  /** The post's own page shows more of it. */
  isDetail?: boolean;
  openFile(post: WorldWallPost, index: number): void;
  openHomePage(userId: string): void;
  comment(post: WorldWallPost): void;
  touchComment(post: WorldWallPost, comment: CommentDetail): void;
  deleteComment(post: WorldWallPost, comment: CommentDetail): void;
  deletePost(post: WorldWallPost): void;
  /** The post was touched where nothing else takes the touch. */
  closeInput?(): void;
  likeCheck?: LikeCheck;
}

export const PostHostContext = createContext<PostHost | undefined>(undefined);
