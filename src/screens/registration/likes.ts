import { type RecommendedUser, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { likesNeeded } from './gender';

export type Judgement = 'like' | 'unlike';

/** All recommended members are loaded at once. The service leaves out those who were judged already. */
const most = 100;

export const loadRecommended = async (): Promise<RecommendedUser[]> =>
  (await userApi.getStrangeCardList(most, 0)).list;

export async function loadLiked(): Promise<void> {
  const { list } = await userApi.getLikedList();
  createStores().likedGirlsStore.resetGirlList(list);
}

function finish(): void {
  userApi.actionTracking('finish_select_girls').catch(() => {});
  createStores().selfStore.updateRegisterInfo({ liked_user_num: likesNeeded });
  ui.open('ChooseGirlCardEndScreen');
}

/**
 * Saves whether a man likes a recommended woman. Resolves to true if that was the last like he needed; the
 * next page is then open.
 */
export async function judge(user: RecommendedUser, judgement: Judgement): Promise<boolean> {
  const accepted = await userApi.addRecommendedUser(user.user_id, judgement === 'like' ? 1 : -1).then(
    () => true,
    () => false,
  );
  if (judgement === 'unlike') return false;
  const { likedGirlsStore } = createStores();
  const liked = likedGirlsStore.list.length + (accepted ? 1 : 0);
  if (liked >= likesNeeded) {
    finish();
    return true;
  }
  if (accepted) likedGirlsStore.addGirl(user);
  return false;
}
