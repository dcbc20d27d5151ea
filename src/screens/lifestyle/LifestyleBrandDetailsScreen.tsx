import { observer } from 'mobx-react-lite';
import { LoadingPage } from '../../components/screen/LoadingPage';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useFreshLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import type { PageProps } from '../../core/ui';
import { MerchantPage } from './MerchantPage';

/** The details of a place as a page, for places that aren't opened from the list. */
export default observer(function LifestyleBrandDetailsScreen({
  route,
}: PageProps<'LifestyleBrandDetailsScreen'>) {
  const screen = useScreen();
  const { lifestyleDetailStore: store } = createStores();
  const { id } = route.params;
  const [failure, again] = useFreshLoad(() => store.getDetail(id), [store, id]);

  if (!store.detail) return <LoadingPage failure={failure} onRetry={again} />;
  return (
    <Screen header={null}>
      <MerchantPage detail={store.detail} leave={() => screen.close()} />
    </Screen>
  );
});
