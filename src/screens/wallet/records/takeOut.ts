import type { HeaderButton } from '../../../components/screen/Header';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

/** Women take money out of what they were given, men get diamonds for it. */
export const takeOut = (): HeaderButton => ({
  text: translate(createStores().selfStore.isWoman() ? 'withdraw' : 'Convert'),
  onPress: () => ui.open('GetPayScreen'),
});
