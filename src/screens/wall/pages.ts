import { clamp } from '../../components/clamp';
import type { WallFile, WorldWallPost } from '../../models/worldWall';

interface Page {
  post: WorldWallPost;
  file: WallFile;
  /** The file's index in its post. */
  place: number;
}

/** Returns one page of the full-screen pager per file, for all posts in order. */
export const filesOf = (posts: readonly WorldWallPost[]): Page[] =>
  posts.flatMap((post) => post.files.map((file, place) => ({ post, file, place })));

/** Returns the index of the pager's page that shows a post's file. */
export function placeOfFile(posts: readonly WorldWallPost[], postId: string, file: number): number {
  const at = posts.findIndex(({ id }) => id === postId);
  return filesOf(posts.slice(0, at)).length + file;
}

/**
 * Returns the index of the pager's page to show after a post is deleted: the next post's first file, or the
 * last file that is left.
 */
export function afterDeletion(posts: readonly WorldWallPost[], postId: string): number {
  const first = placeOfFile(posts, postId, 0);
  const left = filesOf(posts).filter(({ post }) => post.id !== postId).length;
  return clamp(first, 0, left - 1);
}
