import { ApiFailure } from '../../api/ApiFailure';
import { userApi } from '../../api/userApi';
import { TouristAuthType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';
import { confirm } from '../../services/overlay/dialogOf';
import { underLateLoading } from '../../services/overlay/underLoading';
import { UserUtil } from '../../services/user/UserUtil';
import { untilOffline } from './untilOffline';

type Question = [title: TextKey, content: TextKey, button: TextKey];

/** The service's two values for a privacy setting: hidden and shown. */
const hidden = -1;
const shown = 1;

interface Privacy {
  threshold: () => number;
  /** True if the VIP grade is also needed to become visible again. */
  bothWays: boolean;
  tooLow: [title: TextKey, content: TextKey];
  hide: Question;
  show: Question;
  save: (flag: number) => Promise<void>;
  /** How the member is told that the service has refused a change because of a low VIP grade. */
  refused: 'toast' | 'dialog';
}

const invisible: Privacy = {
  threshold: UserUtil.getUserInvisibleVip,
  bothWays: true,
  tooLow: ['notInvisable', 'notInvisableContent'],
  hide: ['openInvisable', 'openInvisableContent', 'openInvisableBtn'],
  show: ['closeInvisable', 'closeInvisableContent', 'disable'],
  async save(flag_invisible) {
    const saved = await userApi.switchInvisible({ flag_invisible });
    if (saved.flag_invisible !== undefined)
      createStores().selfStore.updateFlagInvisible(saved.flag_invisible);
  },
  refused: 'toast',
};

const address: Privacy = {
  threshold: UserUtil.getHideUserAddressVip,
  bothWays: false,
  tooLow: ['setFlagAddressVipErrorTitle', 'setFlagAddressVipErrorContent'],
  hide: ['setFlagAddressHideTitle', 'setFlagAddressHideContent', 'setFlagAddressHideBtn'],
  show: ['setFlagAddressShowTitle', 'setFlagAddressShowContent', 'setFlagAddressShowBtn'],
  async save(flag_address) {
    const saved = await userApi.switchInvisible({ flag_address });
    if (saved.flag_address !== undefined) createStores().selfStore.updateFlagAddress(saved.flag_address);
  },
  refused: 'dialog',
};

async function change(what: Privacy, hide: boolean): Promise<void> {
  if (ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common, true)) return;
  const num = what.threshold();
  const tooLow = format(translate(what.tooLow[1]), { num });
  const explain = async () => {
    if (
      await confirm(what.tooLow[0], { text: tooLow }, 'knewDetial', 'cancel', {
        modal: true,
        until: untilOffline(),
      })
    )
      ui.open('RankPrivilegeScreen');
  };

  const vip = createStores().selfStore.userInfo?.vip ?? 0;
  if (vip < num && (hide || what.bothWays)) return explain();

  const [title, content, button] = hide ? what.hide : what.show;
  if (!(await confirm(title, content, button, 'cancel', { modal: true, until: untilOffline() }))) return;
  try {
    await underLateLoading(() => what.save(hide ? hidden : shown));
  } catch (failure) {
    if (!(failure instanceof ApiFailure)) throw failure;
    if (failure.shown) return;
    if (failure.status !== 403) ui.toast(translate('networkUnconnected'));
    else if (failure.message !== 'vip grade low') return;
    else if (what.refused === 'toast' || !failure.isHere()) ui.toast(tooLow);
    else await explain();
  }
}

export const changeInvisible = (hide: boolean) => change(invisible, hide);
export const changeAddress = (hide: boolean) => change(address, hide);
