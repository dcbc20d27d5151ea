import { observer } from 'mobx-react-lite';
import type { ViewProps } from '../../components/overlay/views';
import { translate } from '../../i18n/translate';
import { Balance } from './Balance';
import { Package, Packages } from './Packages';
import { PaySheetFrame } from './PaySheetFrame';

const offers = [
  ['thirty-nine', 30_000],
  ['sixty-five', 50_000],
  ['oneHundredAndThirty', 100_000],
] as const;

/** So much that it is paid by bank transfer. */
export default observer(function LargeRecharge({ onChoose, close }: ViewProps<'largeRecharge'>) {
  return (
    <PaySheetFrame title={translate('large')} onClose={close}>
      <Packages>
        {offers.map(([diamonds, money]) => (
          <Package key={money} diamonds={translate(diamonds).trim()} money={money} onPress={onChoose} />
        ))}
      </Packages>
      <Balance />
    </PaySheetFrame>
  );
});
