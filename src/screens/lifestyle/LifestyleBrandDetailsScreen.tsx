import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { EarthLoading } from '../../components/list/EarthLoading';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { MerchantPage } from './MerchantPage';

interface Props {
  route: { params: { id: string | number } };
}

/** One place on a page of its own. */
export default observer(function LifestyleBrandDetailsScreen({ route }: Props) {
  const { lifestyleDetailStore: store } = createStores();
  const { id } = route.params;
  const [failed, setFailed] = useState(false);
  const load = () => {
    setFailed(false);
    store.getDetail(id).catch(() => setFailed(true));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each place
  useEffect(load, [id]);

  if (!store.detail)
    return (
      <Screen>
        {failed ? (
          <Tap onPress={load}>
            <EmptyList type={EmptyListIconType.Network} text={translate('ClickReload').trim()} />
          </Tap>
        ) : (
          <EarthLoading />
        )}
      </Screen>
    );
  const leave = (then?: () => void) => (then ? then() : ui.back());
  return (
    <Screen header={null}>
      <MerchantPage detail={store.detail} leave={leave} />
    </Screen>
  );
});
