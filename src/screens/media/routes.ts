import { registerView } from '../../components/overlay/views';
import type { FileCacheType } from '../../core/enums';
import type { Film } from '../../platform/film/types';
import type { ChatStore } from '../../stores/chat/ChatStore';
import type { AlbumPhoto } from './AlbumPreview';
import type { FilmLimits } from './filmLimits';
import '../../services/media/views';
import type { Pages } from '../routes';

interface Album {
  imageArr: AlbumPhoto[];
  index?: number;
  /** Where the pictures come from. "myAlbum": the member's own photos, which can be deleted. */
  from?: string;
  thumbSize?: string;
  cacheType?: FileCacheType;
  hideMenu?: boolean;
  /** The chat that the pictures were sent in. */
  chatStore?: ChatStore;
}
interface OneFilm {
  /** The id of the video's message. */
  id?: string;
  videoUrl: string;
  firstFrameImg?: string;
  firstFrameImgSize?: string;
  /** False for films that are not to leave the app. */
  canSave?: boolean;
  /** The chat that the film was sent in. */
  chatStore?: ChatStore;
}
interface MediaPages {
  AlbumPreview: Album;
  RegisterAlbumPreview: Album;
  VideoPreviewProgress: OneFilm;
  RegisterVideoPreviewProgress: OneFilm;
  VideoPreview: FilmLimits & { res: Film };
}
declare module '../../core/ui' {
  interface Answers {
    /** The accepted video, or "another" if the member wants to choose a different one. */
    VideoPreview: Film | 'another';
  }
  interface Routes extends MediaPages {}
}

registerView(
  'videoRecorder',
  { load: () => import('./VideoRecorder') },
  { kind: 'pop', fill: true, backdrop: 1 },
);
registerView(
  'cacheProgress',
  { load: () => import('./CacheProgress') },
  { kind: 'pop', animated: false, backdrop: 0.5 },
);

export default {
  AlbumPreview: { load: () => import('./AlbumPreview'), dark: true },
  RegisterAlbumPreview: { load: () => import('./AlbumPreview'), dark: true, stacks: ['Register'] },
  VideoPreview: { load: () => import('./VideoPreview'), dark: true },
  VideoPreviewProgress: { load: () => import('./VideoPreviewProgress'), dark: true, id: null },
  RegisterVideoPreviewProgress: {
    load: () => import('./VideoPreviewProgress'),
    dark: true,
    stacks: ['Register'],
    id: null,
  },
} satisfies Pages<MediaPages>;
