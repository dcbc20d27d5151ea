import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { EarthLoading } from '../../components/list/EarthLoading';
import { Reload } from '../../components/list/Reload';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { createStores } from '../../core/registry';
import type { PageProps } from '../../core/ui';
import { MerchantPage } from './MerchantPage';

/** One place on a page of its own. */
export default observer(function LifestyleBrandDetailsScreen({
  route,
}: PageProps<'LifestyleBrandDetailsScreen'>) {
  const screen = useScreen();
  const { lifestyleDetailStore: store } = createStores();
  const { id } = route.params;
  const [failed, setFailed] = useState(false);
  const load = () => {
    setFailed(false);
    store.getDetail(id).catch(() => setFailed(true));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each place
  useEffect(load, [id]);

  if (!store.detail) return <Screen>{failed ? <Reload onPress={load} /> : <EarthLoading />}</Screen>;
  return (
    <Screen header={null}>
      <MerchantPage detail={store.detail} leave={() => screen.close()} />
    </Screen>
  );
});
