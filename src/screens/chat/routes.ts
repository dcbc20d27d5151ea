import { registerView } from '../../components/overlay/views';
import type { MediaItem } from '../../components/viewer/types';
import type { FileCacheType } from '../../core/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';
import type { Pages } from '../routes';

interface ChatPages {
  /** `editing` opens the sticker collection with its stickers selectable, to make room. */
  EmojManagerScreen: { editing?: boolean };
  ChatMain: { userId: string };
  VideoImageListScreen: { chatStore: ChatStore };
  ImageVideoPreviewScreen: {
    chatStore: ChatStore;
    /** The pictures and videos, oldest first. Each `id` is that of its message. */
    source: (MediaItem & { id: string })[];
    sourceIndex: number;
    thumbSize: string;
    cacheType: FileCacheType;
  };
}
declare module '../../core/ui' {
  interface Routes extends ChatPages {}
}

registerView(
  'giftOpening',
  { load: () => import('./gift/GiftOpenAnimation') },
  { kind: 'pop', fill: true, modal: false, backdrop: 0.3 },
);

export default {
  EmojManagerScreen: { load: () => import('./EmojManagerScreen') },
  ChatMain: { load: () => import('./ChatMain'), id: ({ userId }) => userId },
  VideoImageListScreen: { load: () => import('./gallery/VideoImageListScreen'), dark: true },
  ImageVideoPreviewScreen: { load: () => import('./gallery/ImageVideoPreviewScreen'), dark: true },
} satisfies Pages<ChatPages>;
