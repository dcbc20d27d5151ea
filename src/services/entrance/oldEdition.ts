import { buildSettings } from '../../core/buildSettings';
import { persisted } from '../../core/persisted';
import { ui } from '../../core/ui';
import { device } from '../../platform/device';
import { link } from '../../platform/link';
import { dialogOf } from '../overlay/dialogOf';

/** The first edition for iPhones may miss notifications: whoever has it is asked once to replace it. */
export async function offerCurrentEdition(): Promise<void> {
  const { platform, bundleId } = device.facts();
  if (platform !== 'ios' || !bundleId || bundleId !== buildSettings.firstEditionBundleId) return;
  const declined = persisted.keepsEdition(bundleId);
  if (await declined.get()) return;
  for (;;) {
    const { type } = await ui.ask({
      ...dialogOf('oldEdition', 'oldEditionContent', 'oldEditionReplaced', 'oldEditionKept'),
      type: 5,
      modal: true,
      withoutCloseBtn: true,
    });
    if (type === 'cancel') break;
    if (type === 'confirm') await link.open(buildSettings.appStorePage).catch(() => {});
  }
  await declined.set(true);
}
