import type { HeaderButton } from '../../../components/screen/Header';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

/** Returns the button that uses received credits: women withdraw money, men convert them to diamonds. */
export const cashOutButton = (): HeaderButton => ({
  text: translate(createStores().selfStore.isWoman() ? 'withdraw' : 'Convert'),
  onPress: () => ui.open('GetPayScreen'),
});
