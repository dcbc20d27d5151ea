import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { clipboard } from '../../platform/clipboard';
import { wechat } from '../../platform/wechat';

/** What the account is called there, in every language. */
const account = '蔓云镇APP';

/** The official account can only be followed inside WeChat: the member takes its name along. */
export async function followCorvida(): Promise<void> {
  const { type } = await ui.ask({
    type: 14,
    title: translate('followWechatOfficialAccountsTitle'),
    content: translate('followWechatOfficialAccountsContent'),
    btnString: translate('copyWechatOfficialAccounts'),
  });
  if (type !== 'confirm') return;
  await clipboard.write(account);
  ui.toast(translate('WechatOfficialAccountsCopied'), 'success');
  if (await wechat.isInstalled()) await wechat.open();
}
