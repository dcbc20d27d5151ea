import { Screen } from '../../../components/screen/Screen';
import { MediaPager } from '../../../components/viewer/MediaPager';
import type { MediaItem } from '../../../components/viewer/types';
import type { FileCacheType } from '../../../core/enums';

interface Params {
  /** Oldest first. */
  source: MediaItem[];
  sourceIndex: number;
  thumbSize: string;
  cacheType: FileCacheType;
}

/** The pictures and films of a conversation one by one. A tap on a picture leads back. */
export default ({ route: { params } }: { route: { params: Params } }) => (
  <Screen dark header={null}>
    <MediaPager
      controls
      items={params.source}
      index={params.sourceIndex}
      thumb={params.thumbSize}
      cacheType={params.cacheType}
    />
  </Screen>
);
