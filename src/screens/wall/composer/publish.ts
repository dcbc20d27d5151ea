import { worldWallApi } from '../../../api/worldWallApi';
import { ApiEvent } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { type PostMedia, worldWallService } from '../../../services/world/worldWallService';

/** Tells the price, until the member wants to hear it no more. */
async function agreed(price: number, isHere: () => boolean): Promise<boolean> {
  const { selfStore } = createStores();
  if (!price || (await selfStore.getRemindSwitcher('world_wall_post')) === 1) return true;
  if (!isHere()) return false;
  ui.hideKeyboard();
  const { type, notShowAgain } = await ui.ask({
    type: 13,
    title: translate('postMoment'),
    content: [
      { text: translate('postWillCostDiamondsNew1') },
      { text: format(translate('diamondsNumber'), { num: price }), bold: true },
      { text: translate('postWillCostDiamondsNew2') },
    ],
    cancelString: translate('cancel'),
    btnString: translate('post'),
  });
  if (type !== 'confirm') return false;
  if (notShowAgain) await selfStore.setRemindSwitcher('world_wall_post', 1).catch(() => {}); // asked again next time
  return true;
}

/** Asks for the price as it is now. The first post of a day may be free. */
async function mayPay(): Promise<boolean> {
  const isHere = pageInFront();
  const { appStore, selfStore } = createStores();
  const { flag_moment_diamond: costs } = await worldWallApi.makeSureWorldWall();
  if (!Number(costs)) return true;
  const { world_moment_prices } = await appStore.updateBackendConifgWithApi();
  const price = Number(world_moment_prices);
  if (!(await agreed(price, isHere))) return false;
  if ((selfStore.userDiamond ?? 0) >= price) return true;
  if (isHere()) {
    ui.hideKeyboard();
    OverlayUtil.showPay();
  }
  return false;
}

/** True when the post stands. Otherwise nothing was paid, and the member knows why. */
export async function publish(text: string, media: PostMedia): Promise<boolean> {
  const { appStore, worldWallPositionStore } = createStores();
  if (!appStore.isNetConnect) {
    eventConfig.emitApiEvent(ApiEvent.Disconnect);
    return false;
  }
  const { city, position: location } = worldWallPositionStore;
  try {
    if (!(await mayPay())) return false;
    await worldWallService.startWorldWall({ context: text.trim(), city, location }, media);
    return true;
  } catch (failure) {
    tellRefusal(failure, { 'No World Moment File': 'onePhotoAtLeast' }, 'errorTitle500');
    return false;
  }
}
