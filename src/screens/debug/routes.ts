import type { PushRecord, RequestRecord } from '../../core/debugRecorder';
import { everyStack } from '../../core/navigation';
import type { Page, Pages } from '../routes';

interface ToolPages {
  DebugScreen: undefined;
  FetchHistoryScreen: undefined;
  FetchDetailScreen: { request?: RequestRecord };
  SocketHistoryScreen: undefined;
  SocketDetailScreen: { detailData?: unknown; respData?: unknown };
  SocketConnDetailScreen: undefined;
  PushHistoryScreen: undefined;
  PushDetailScreen: { detailData?: PushRecord };
  UpdateDetailScreen: undefined;
  DemoScreen: undefined;
  DemoPainting: undefined;
  DemoFBScreen: undefined;
  DemoIflytek: undefined;
  DemoVShot: undefined;
  DemoPermission: undefined;
  DemoTranslate: undefined;
  DemoDragSortScreen: undefined;
  DragDemo: undefined;
  SmPhotoDemo: undefined;
}
interface GalleryPage {
  Gallery: { section?: string };
}
declare module '../../core/ui' {
  interface Routes extends ToolPages, GalleryPage {}
}

/** A page that can be opened in every navigation stack. */
const anywhere = (load: Page['load']): Page => ({ load, stacks: everyStack });

const gallery = __DEV__
  ? ({ Gallery: anywhere(() => import('./Gallery')) } satisfies Pages<GalleryPage>)
  : {};

/** The developers' pages, to which no member page leads. */
export default {
  ...gallery,
  DebugScreen: anywhere(() => import('./DebugScreen')),
  FetchHistoryScreen: anywhere(() => import('./logs/FetchHistoryScreen')),
  FetchDetailScreen: anywhere(() => import('./logs/FetchDetailScreen')),
  SocketHistoryScreen: anywhere(() => import('./logs/SocketHistoryScreen')),
  SocketDetailScreen: anywhere(() => import('./logs/SocketDetailScreen')),
  SocketConnDetailScreen: anywhere(() => import('./logs/SocketConnDetailScreen')),
  PushHistoryScreen: anywhere(() => import('./logs/PushHistoryScreen')),
  PushDetailScreen: anywhere(() => import('./logs/PushDetailScreen')),
  UpdateDetailScreen: anywhere(() => import('./logs/UpdateDetailScreen')),
  DemoScreen: anywhere(() => import('./demos/DemoScreen')),
  DemoPainting: anywhere(() => import('./demos/DemoPainting')),
  DemoFBScreen: anywhere(() => import('./demos/DemoFBScreen')),
  DemoIflytek: anywhere(() => import('./demos/DemoIflytek')),
  DemoPermission: anywhere(() => import('./demos/DemoPermission')),
  DemoTranslate: anywhere(() => import('./demos/DemoTranslate')),
  DemoDragSortScreen: anywhere(() => import('./demos/DemoDragSortScreen')),
  DemoVShot: { load: () => import('./demos/DemoVShot') },
  DragDemo: { load: () => import('./demos/DragDemo') },
  SmPhotoDemo: { load: () => import('./demos/SmPhotoDemo') },
} satisfies Pages<ToolPages>;
