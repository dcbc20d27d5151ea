/**
 * What members do with posts. The wall, the author's page and an open detail page each have their own copy of
 * a post: all of them are updated.
 */
import { ApiFailure, isGone, isUnanswered } from '../../api/ApiFailure';
import { worldWallApi } from '../../api/worldWallApi';
import { Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import {
  type CommentDetail,
  commented,
  type PostChange,
  pendingIdPrefix,
  uncommented,
  type WorldWallPost,
} from '../../models/worldWall';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { confirm, dialogOf } from '../overlay/dialogOf';
import { type Refusals, tellRefusal } from '../refusal/tellRefusal';
import { isMe } from '../user/isMe';

/** The fields of a post that are needed to act on it. */
export type PostRef = Pick<WorldWallPost, 'id' | 'user'>;

export function changePost({ id, user }: PostRef, change: PostChange): void {
  const { worldWallStore, homePageStore } = createStores();
  worldWallStore.change(id, change);
  homePageStore.change(user.id, id, change);
  eventConfig.emitWorldWallUIEvent({ type: 'changeMsg', msgId: id, change });
}

function forgetPost({ id, user }: PostRef): void {
  const { worldWallStore, homePageStore } = createStores();
  worldWallStore.removeWorldWallItem(id);
  homePageStore.deleteWorldWallItem(user.id, id);
  eventConfig.emitWorldWallUIEvent({ type: 'deleteMsg', msgId: id });
}

/** Tells the member that an action failed because the post was deleted, and removes the post. */
export async function tellPostIsGone(
  post: PostRef,
  title: 'commentsFailed' | 'appreciatesFailed',
): Promise<void> {
  ui.hideKeyboard();
  await ui.ask(dialogOf(title, 'dynamicDeleted', 'onlyConfirm'));
  forgetPost(post);
}

/** Finds a comment that arrived although the response was lost: it must not be sent again. */
async function findArrived(
  post: PostRef,
  context: string,
  since: number,
): Promise<CommentDetail | undefined> {
  const { comments } = await worldWallApi.getWorldWallMsgDetail(post.id, Flag.yes);
  return comments.findLast((one) => isMe(one.user.id) && one.context === context && one.created_at >= since);
}

const gone = 'Moment Not Exists';

/**
 * Resolves with false when the comment wasn't sent but the member can try again, as the post is still there.
 * Spaces alone are not sent.
 */
export async function sendComment(
  post: PostRef,
  typed: string,
  answered?: CommentDetail['user'],
): Promise<boolean> {
  const context = typed.trim();
  if (!context) return true;
  const user = createStores().selfStore.getUserBase();
  const created_at = Math.floor(TimeUtils.now() / 1000);
  const written = { context, created_at, user, informed_user: answered };
  const place = `${pendingIdPrefix}${Math.random()}`;
  changePost(post, commented({ ...written, id: place }));
  const settle = (comment: CommentDetail) => {
    changePost(post, uncommented(place));
    changePost(post, commented(comment));
  };
  try {
    const { id } = await worldWallApi.commentMessage(post.id, context, answered?.id);
    settle({ ...written, id });
    return true;
  } catch (failure) {
    let otherwise: TextKey | undefined;
    const look = () =>
      findArrived(post, context, created_at).catch(() => {
        otherwise = 'mayHaveWorked';
        return undefined;
      });
    const comment = isUnanswered(failure) && (await look());
    if (comment) {
      settle(comment);
      return true;
    }
    changePost(post, uncommented(place));
    const rows: Refusals = {
      'Under Check': 'canNotComment',
      [gone]: () => tellPostIsGone(post, 'commentsFailed'),
      'Comment Not Exists': 'commentDeleted',
    };
    tellRefusal(failure, rows, otherwise);
    return failure instanceof ApiFailure && failure.message === gone;
  }
}

/**
 * Asks the member, then deletes the post. Resolves with whether the service has deleted it now: a post that
 * it no longer has only disappears from the lists.
 */
export async function deletePost(post: PostRef): Promise<boolean> {
  ui.hideKeyboard();
  if (!(await confirm('deleteDynamic', 'areYouSureDeleteDynamic', 'delete'))) return false;
  try {
    await worldWallApi.deleteMessage(post.id);
  } catch (failure) {
    if (isGone(failure)) forgetPost(post);
    else tellRefusal(failure);
    return false;
  }
  forgetPost(post);
  ui.toast(translate('deletedSuccessfully'), 'success');
  return true;
}

export async function deleteComment(post: PostRef, { id }: Pick<CommentDetail, 'id'>): Promise<void> {
  try {
    await worldWallApi.deleteComment(id);
  } catch (failure) {
    if (!isGone(failure)) return void tellRefusal(failure);
  }
  changePost(post, uncommented(id));
}
