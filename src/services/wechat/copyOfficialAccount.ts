import { buildSettings } from '../../core/buildSettings';
import { type Dialog, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { clipboard } from '../../platform/clipboard';
import { wechat } from '../../platform/wechat';
import { dialogOf } from '../overlay/dialogOf';

/** The app's WeChat account can only be followed inside WeChat: copies its name, and opens WeChat. */
export async function copyOfficialAccount(
  title: TextKey,
  content: TextKey,
  more?: Partial<Dialog>,
): Promise<void> {
  const account = buildSettings.officialAccount;
  const { type } = await ui.ask({
    ...dialogOf(title, { text: format(translate(content), { account }) }, 'copyWechatOfficialAccounts'),
    type: 14,
    ...more,
  });
  if (type !== 'confirm') return;
  await clipboard.write(account);
  ui.toast(translate('WechatOfficialAccountsCopied'), 'success');
  if (await wechat.isInstalled()) await wechat.open();
}
