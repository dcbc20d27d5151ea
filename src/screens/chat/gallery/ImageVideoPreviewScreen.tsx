import { Screen } from '../../../components/screen/Screen';
import { MediaPager } from '../../../components/viewer/MediaPager';
import type { PageProps } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

/** The pictures and films of a conversation one by one. A tap on a picture leads back. */
export default ({ route: { params } }: PageProps<'ImageVideoPreviewScreen'>) => (
  <Screen dark title={translate('photo1')} header={null}>
    <MediaPager
      controls
      items={params.source}
      index={params.sourceIndex}
      thumb={params.thumbSize}
      cacheType={params.cacheType}
    />
  </Screen>
);
