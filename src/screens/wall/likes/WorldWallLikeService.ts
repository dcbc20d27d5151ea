import { ApiEvent, TouristAuthType } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { type Dialog, type DialogResult, ui } from '../../../core/ui';
import { ConfirmUtil } from '../../../services/overlay/ConfirmUtil';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { type Refusals, shortBalance } from '../../../services/refusal/tellRefusal';
import { postLikes } from '../../../services/spending/likes';
import { priceBy, spend, switchedBy } from '../../../services/spending/spend';
import { withPrice } from '../../../services/wallet/amounts';
import { type PostRef, tellPostIsGone } from '../../../services/world/wallPosts';

/** A page's own condition for likes. If it returns false, it has told the member why. */
export type LikeCheck = () => boolean;

/** Likes on the wall, which cost diamonds. When a like can't be sent, the member has been told why. */
export const WorldWallLikeService = {
  /** How many likes the balance can pay; infinite while the price is unknown. */
  get affordable(): number {
    const { appStore, selfStore } = createStores();
    const price = Number(appStore.backendConfig?.world_moment_like_prices);
    return price > 0 ? Math.floor((selfStore.userDiamond ?? 0) / price) : Infinity;
  },

  /** Returns whether a like may be counted at all. `check` is the page's own condition. */
  mayLike(check?: LikeCheck): boolean {
    if (!createStores().appStore.isNetConnect) {
      eventConfig.emitApiEvent(ApiEvent.Disconnect);
      return false;
    }
    if (check && !check()) return false;
    return !ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common, true);
  },

  /** Pays and sends likes. Resolves to whether they were paid. */
  async like(post: PostRef, num: number, check?: LikeCheck): Promise<boolean> {
    if (!this.mayLike(check)) return false;
    const one = await priceBy('world_moment_like_prices');
    if (one === undefined) return false;
    const price = one * num;
    const { paid } = await spend(postLikes, { post, num, price }, price, {
      loading: false, // no spinner: the member can go on liking
      question: { ...switchedBy('world_wall_like', one), dialog: question(price), ask: askOnce },
      balanceFirst: true,
      refusals,
      otherwise: ({ status }) => status === 404 && tellPostIsGone(post, 'appreciatesFailed'),
    });
    return paid;
  },
};

function question(price: number): Dialog {
  const text = withPrice('likeWillCostDiamondsNew1', price, 'likeWillCostDiamondsNew2');
  return { ...dialogOf('likeMoment', { text }, 'like', 'cancel'), type: 13, modal: true };
}

let asking = false;

/**
 * Asks the member something about likes, one question at a time. Likes that are sent while a question is open
 * are cancelled.
 */
async function askOnce(dialog: Dialog): Promise<DialogResult> {
  if (asking) return { type: 'cancel', notShowAgain: false };
  asking = true;
  ui.hideKeyboard();
  const result = await ui.ask(dialog);
  asking = false;
  return result;
}

const refusals: Refusals = {
  'Diamond Not Enough'(refusal) {
    // The price of a like has risen since the app loaded it.
    const world_moment_like_prices = Number(refusal.body.least_diamond);
    createStores().appStore.updateBackendConfig({ world_moment_like_prices });
    shortBalance('appreciatesTheAmount')(refusal);
  },
};
