/** What a member does with the posts of a page: comments, answers, deletions. */
import { ApiFailure } from '../../api/ApiFailure';
import { worldWallApi } from '../../api/worldWallApi';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { CommentDetail, WorldWallPost } from '../../models/worldWall';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';

export interface CommentTarget {
  /** Whose page it is. */
  owner: string;
  postId: string;
  /** Who is answered. */
  user?: CommentDetail['user'];
}

const unstable = () => ui.toast(translate('yourNetworkIsNotStable'));
const isGone = (failure: unknown) => failure instanceof ApiFailure && failure.status === 404;

export async function sendComment({ owner, postId, user }: CommentTarget, typed: string): Promise<void> {
  const context = typed.trim();
  if (!context) return;
  const { homePageStore, selfStore } = createStores();
  const created_at = Date.now() / 1000;
  try {
    const { id } = await worldWallApi.commentMessage(postId, context, user?.id);
    const own = selfStore.getUserBase();
    homePageStore.modifyComment(owner, 'add', postId, {
      ...{ id, context, created_at, user: own },
      informed_user: user,
    });
  } catch (failure) {
    const rows: Refusals = {
      'Under Check': 'canNotComment',
      'Moment Not Exists': () => postIsGone(owner, postId),
      ...(user && { 'Comment Not Exists': 'yourNetworkIsNotStable' }),
    };
    tellRefusal(failure, rows);
  }
}

async function postIsGone(owner: string, postId: string): Promise<void> {
  ui.hideKeyboard();
  await ui.ask({
    type: 1,
    title: translate('commentsFailed'),
    content: translate('dynamicDeleted'),
    btnString: translate('onlyConfirm'),
  });
  createStores().homePageStore.deleteWorldWallItem(owner, postId);
}

/** A post that the service no longer has leaves the page without a word. */
export async function deletePost(owner: string, postId: string): Promise<void> {
  const { homePageStore } = createStores();
  try {
    await worldWallApi.deleteMessage(postId);
    homePageStore.deleteWorldWallItem(owner, postId);
    ui.toast(translate('deletedSuccessfully'), 'success');
  } catch (failure) {
    if (isGone(failure)) homePageStore.deleteWorldWallItem(owner, postId);
    else tellRefusal(failure, {}, unstable);
  }
}

export async function deleteComment(owner: string, postId: string, comment: CommentDetail): Promise<void> {
  try {
    await worldWallApi.deleteComment(comment.id);
  } catch (failure) {
    if (!isGone(failure)) {
      tellRefusal(failure, {}, unstable);
      return;
    }
  }
  createStores().homePageStore.modifyComment(owner, 'delete', postId, comment);
}

/** The pager runs through the files of all posts: the place of one of them there. */
export function placeOfFile(posts: readonly WorldWallPost[], postId: string, file: number): number {
  const at = posts.findIndex(({ id }) => id === postId);
  return posts.slice(0, at).reduce((sum, { files }) => sum + files.length, file);
}
