import type { WallFile, WorldWallPost } from '../../models/worldWall';

interface Page {
  post: WorldWallPost;
  file: WallFile;
  /** Among the post's own files, from 0. */
  place: number;
}

/** The files of all posts, one after the other. */
export const filesOf = (posts: readonly WorldWallPost[]): Page[] =>
  posts.flatMap((post) => post.files.map((file, place) => ({ post, file, place })));

/** The place of a post's file among those of all posts. */
export function placeOfFile(posts: readonly WorldWallPost[], postId: string, file: number): number {
  const at = posts.findIndex(({ id }) => id === postId);
  return filesOf(posts.slice(0, at)).length + file;
}

/** Where to go on when a post goes: at the next one, or with the last file before it. */
export function afterDeletion(posts: readonly WorldWallPost[], postId: string): number {
  const first = placeOfFile(posts, postId, 0);
  const left = filesOf(posts).filter(({ post }) => post.id !== postId).length;
  return Math.max(0, Math.min(first, left - 1));
}
