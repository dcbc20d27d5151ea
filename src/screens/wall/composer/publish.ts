import { ApiEvent } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { affords, isAgreed, type PaymentQuestion, switchedBy } from '../../../services/spending/spend';
import { withPrice } from '../../../services/wallet/amounts';
import { type PostMedia, priceOfPost, worldWallService } from '../../../services/world/worldWallService';

function question(price: number): PaymentQuestion {
  const text = withPrice('postWillCostDiamondsNew1', price, 'postWillCostDiamondsNew2');
  const dialog = { ...dialogOf('postMoment', { text }, 'post', 'cancel'), type: 13 };
  return { ...switchedBy('world_wall_post', price), dialog };
}

/**
 * Publishes a post. Resolves to false when nothing was published or paid; the member has then been told why.
 * Once `onLeave` has been called, sending goes on even if the page is closed.
 */
export async function publish(text: string, media: PostMedia, onLeave: () => void): Promise<boolean> {
  const { appStore, worldWallPositionStore } = createStores();
  if (!appStore.isNetConnect) {
    eventConfig.emitApiEvent(ApiEvent.Disconnect);
    return false;
  }
  const { city, position: location } = worldWallPositionStore;
  const isHere = pageInFront();
  try {
    const price = await underLateLoading(priceOfPost);
    if (price === undefined) ui.toast(translate('outTimeContent'));
    if (price === undefined || !isHere()) return false;
    if (price) {
      ui.hideKeyboard();
      if (!(await isAgreed(question(price))) || !(await affords(price))) return false;
    }
    onLeave();
    return await worldWallService.startWorldWall({ context: text.trim(), city, location }, media, price, {
      refusals: { 'No World Moment File': 'onePhotoAtLeast' },
      otherwise: 'errorTitle500',
    });
  } catch (failure) {
    tellRefusal(failure, {}, 'errorTitle500'); // the price of a post couldn't be loaded
    return false;
  }
}
