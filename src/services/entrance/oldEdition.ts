import { kept } from '../../core/kept';
import { settings } from '../../core/settings';
import { ui } from '../../core/ui';
import { device } from '../../platform/device';
import { link } from '../../platform/link';

/** The first edition for iPhones may miss notifications: whoever still has it is asked once to change. */
export async function offerCurrentEdition(): Promise<void> {
  const { platform, bundleId } = device.facts();
  if (platform !== 'ios' || !bundleId || bundleId !== settings.firstEditionBundleId) return;
  const declined = kept.keepsEdition(bundleId);
  if (await declined.get()) return;
  for (;;) {
    const { type } = await ui.ask({
      type: 5,
      modal: true,
      withoutCloseBtn: true,
      title: '更新提醒',
      content:
        '您好，由于蔓云镇功能更新，部分去年下载的应用可能出现收不到消息通知的问题，请您前往Appstore 下载最新版本。',
      btnString: '立即更新',
      cancelString: '暂不更新',
    });
    if (type === 'cancel') break;
    if (type === 'confirm') await link.open(settings.appStorePage).catch(() => {});
  }
  await declined.set(true);
}
