import { observer } from 'mobx-react-lite';
import { Screen } from '../../../components/screen/Screen';
import { MediaPager } from '../../../components/viewer/MediaPager';
import type { PageProps } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { useUnrecalled } from '../../media/useUnrecalled';

/** Shows the pictures and videos of a conversation full-screen. A tap on a picture closes the page. */
export default observer(({ route: { params } }: PageProps<'ImageVideoPreviewScreen'>) => {
  const { items, index, turn } = useUnrecalled(params.source, params.sourceIndex, params.chatStore);
  return (
    <Screen dark title={translate('photo1')} header={null}>
      <MediaPager
        controls
        items={items}
        index={index}
        onChange={turn}
        thumb={params.thumbSize}
        cacheType={params.cacheType}
      />
    </Screen>
  );
});
