import { type Shown, ui } from '../../core/ui';
import { copyOfficialAccount } from '../wechat/copyOfficialAccount';

/** The list of diamond packages, if it is open: a second one doesn't open. */
let packages: Shown | undefined;

/** Shows the diamond packages. `isInCall`: the member buys during a call, which continues. */
export function showPay(showLarge = false, onLargeChosen?: () => void, isInCall = false): void {
  if (packages) return;
  const panel = ui.show('purchase', {
    showLarge,
    isInCall,
    onLarge() {
      panel.close();
      const large = ui.show('largeRecharge', {
        onChoose() {
          large.close();
          onLargeChosen?.();
        },
      });
    },
    onLargeByAccount: () => copyOfficialAccount('large', 'followOurWechatAccount'),
  });
  packages = panel;
  panel.finally(() => {
    packages = undefined;
  });
}
