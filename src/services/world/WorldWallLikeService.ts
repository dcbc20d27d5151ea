import { ApiFailure } from '../../api/ApiFailure';
import { worldWallApi } from '../../api/worldWallApi';
import { ApiEvent, TouristAuthType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { pageInFront, tellFrom, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { liked } from '../../models/worldWall';
import { ConfirmUtil } from '../overlay/ConfirmUtil';
import { OverlayUtil } from '../overlay/OverlayUtil';
import { shortBalance, tellRefusal } from '../refusal/tellRefusal';
import { paying } from '../wallet/paying';
import { changePost, type PostRef, tellPostIsGone } from './wallPosts';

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
  async like(post: PostRef, count: number, check?: LikeCheck): Promise<boolean> {
    const price = this.likePrice * count;
    const isHere = pageInFront();
    if (!this.mayLike(check) || !(await agreed(price))) return false;
    if (balance() < price) {
      if (isHere()) {
        ui.hideKeyboard();
        OverlayUtil.showPay();
      }
      return false;
    }
    try {
      const answer = await paying(price, () => worldWallApi.praiseMessage(post.id, count));
      if (answer) createStores().selfStore.updateDiamonds(answer.remain_diamond);
      changePost(post, liked(count, price));
      return true;
    } catch (failure) {
      refuse(post, failure);
      return false;
    }
  },
};

let asking = false;

/** Asks what it costs, until the member wants to hear it no more. One question at a time. */
async function agreed(price: number): Promise<boolean> {
  const isHere = pageInFront();
  const { selfStore } = createStores();
  if ((await selfStore.getRemindSwitcher('world_wall_like')) === 1) return true;
  if (asking || !isHere()) return false;
  asking = true;
  ui.hideKeyboard();
  const { type, notShowAgain } = await ui.ask({
    type: 13,
    modal: true,
    title: translate('likeMoment'),
    content: [
      { text: translate('likeWillCostDiamondsNew1') },
      { text: format(translate('diamondsNumber'), { num: price }), bold: true },
      { text: translate('likeWillCostDiamondsNew2') },
    ],
    cancelString: translate('cancel'),
    btnString: translate('like'),
  });
  asking = false;
  if (type !== 'confirm') return false;
  if (notShowAgain) await selfStore.setRemindSwitcher('world_wall_like', 1).catch(() => {}); // asked again next time
  return true;
}

function refuse(post: PostRef, failure: unknown): void {
  if (failure instanceof ApiFailure && failure.status === 404)
    tellFrom(failure.isHere, () => tellPostIsGone(post, 'appreciatesFailed'));
  else
    tellRefusal(failure, {
      'Diamond Not Enough'(refusal) {
        // The price has risen since the app asked for it.
        const world_moment_like_prices = Number(refusal.body.least_diamond);
        createStores().appStore.updateBackendConfig({ world_moment_like_prices });
        shortBalance('appreciatesTheAmount')(refusal);
      },
    });
}
