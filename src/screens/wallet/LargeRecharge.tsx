import { observer } from 'mobx-react-lite';
import type { ViewProps } from '../../components/overlay/views';
import { useRate } from '../../components/Price';
import { translate } from '../../i18n/translate';
import { yuan, yuanToDiamonds } from '../../services/wallet/amounts';
import { shortAmount } from '../../utils/text/shortAmount';
import { Balance } from './Balance';
import { Package, Packages } from './Packages';
import { PaySheetFrame } from './PaySheetFrame';

/**
 * The large amounts on offer, in yuan. They buy almost a third more diamonds per yuan than smaller amounts.
 */
const offers = [30_000, 50_000, 100_000];
const more = 1.3;

/** The choice of a large amount, which is paid by bank transfer. */
export default observer(function LargeRecharge({ onChoose, close }: ViewProps<'largeRecharge'>) {
  useRate();
  return (
    <PaySheetFrame title={translate('large')} onClose={close}>
      <Packages>
        {offers.map((money) => (
          <Package
            key={money}
            diamonds={shortAmount(yuanToDiamonds(money * more))}
            price={yuan(money)}
            onPress={onChoose}
          />
        ))}
      </Packages>
      <Balance />
    </PaySheetFrame>
  );
});
