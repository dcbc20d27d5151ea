import { ApiEvent, TouristAuthType } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { type Dialog, type DialogResult, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ConfirmUtil } from '../../../services/overlay/ConfirmUtil';
import { type Refusals, shortBalance } from '../../../services/refusal/tellRefusal';
import { postLikes } from '../../../services/spending/likes';
import { spend, switchedBy } from '../../../services/spending/spend';
import { withPrice } from '../../../services/wallet/amounts';
import { type PostRef, tellPostIsGone } from '../../../services/world/wallPosts';

/** A page's own condition. It tells the member itself what stands in the way. */
export type LikeCheck = () => boolean;

/** The price while the service hasn't told one. */
const unknownPrice = 30;

const balance = () => createStores().selfStore.userDiamond ?? 0;

/** Likes that cost diamonds. Whatever keeps one from being sent, the member has been told why. */
export const WorldWallLikeService = {
  /** Diamonds for one like. */
  get likePrice(): number {
    return Number(createStores().appStore.backendConfig?.world_moment_like_prices ?? unknownPrice);
  },

  /** How many likes the balance is good for. */
  get affordable(): number {
    const { likePrice } = this;
    return likePrice > 0 ? Math.floor(balance() / likePrice) : Infinity;
  },

  /** What must hold before a like is even counted. */
  mayLike(check?: LikeCheck): boolean {
    if (!createStores().appStore.isNetConnect) {
      eventConfig.emitApiEvent(ApiEvent.Disconnect);
      return false;
    }
    if (check && !check()) return false;
    return !ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common, true);
  },

  /** True when the likes were paid. */
  async like(post: PostRef, num: number, check?: LikeCheck): Promise<boolean> {
    const price = this.likePrice * num;
    if (!this.mayLike(check)) return false;
    const { paid } = await spend(postLikes, { post, num, price }, price, {
      question: { ...switchedBy('world_wall_like'), dialog: question(price), ask: askOnce },
      balanceFirst: true,
      refusals,
      otherwise: ({ status }) => status === 404 && tellPostIsGone(post, 'appreciatesFailed'),
    });
    return paid;
  },
};

const question = (price: number): Dialog => ({
  type: 13,
  modal: true,
  title: translate('likeMoment'),
  content: withPrice('likeWillCostDiamondsNew1', price, 'likeWillCostDiamondsNew2'),
  cancelString: translate('cancel'),
  btnString: translate('like'),
});

let asking = false;

/** One question at a time: likes that are counted meanwhile get a no. */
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
    // The price has risen since the app asked for it.
    const world_moment_like_prices = Number(refusal.body.least_diamond);
    createStores().appStore.updateBackendConfig({ world_moment_like_prices });
    shortBalance('appreciatesTheAmount')(refusal);
  },
};
