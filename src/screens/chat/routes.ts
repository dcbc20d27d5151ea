import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

registerView(
  'giftOpening',
  lazy(() => import('./gift/GiftOpenAnimation')),
  { kind: 'pop', fill: true, modal: false, backdrop: 0.3 },
);

export default {
  EmojManagerScreen: { load: () => import('./EmojManagerScreen') },
  ChatMain: { load: () => import('./ChatMain'), id: ({ userId }: { userId: string }) => userId },
  VideoImageListScreen: { load: () => import('./gallery/VideoImageListScreen') },
  ImageVideoPreviewScreen: { load: () => import('./gallery/ImageVideoPreviewScreen') },
} satisfies Pages;
