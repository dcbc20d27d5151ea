import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import '../../services/media/views';
import type { Pages } from '../routes';

registerView(
  'videoRecorder',
  lazy(() => import('./VideoRecorder')),
  { kind: 'pop', fill: true, backdrop: 1 },
);
registerView(
  'cacheProgress',
  lazy(() => import('./CacheProgress')),
  { kind: 'pop', animated: false, backdrop: 0.5 },
);

export default {
  AlbumPreview: { load: () => import('./AlbumPreview') },
  VideoPreview: { load: () => import('./VideoPreview') },
  VideoPreviewProgress: { load: () => import('./VideoPreviewProgress') },
} satisfies Pages;
