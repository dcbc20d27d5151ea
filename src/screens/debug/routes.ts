import { config } from '../../core/config';
import type { Pages } from '../routes';

const gallery: Pages = __DEV__ ? { Gallery: { load: () => import('./Gallery') } } : {};

const tools: Pages = {
  DebugScreen: { load: () => import('./DebugScreen') },
  FetchHistoryScreen: { load: () => import('./logs/FetchHistoryScreen') },
  FetchDetailScreen: { load: () => import('./logs/FetchDetailScreen') },
  SocketHistoryScreen: { load: () => import('./logs/SocketHistoryScreen') },
  SocketDetailScreen: { load: () => import('./logs/SocketDetailScreen') },
  SocketConnDetailScreen: { load: () => import('./logs/SocketConnDetailScreen') },
  PushHistoryScreen: { load: () => import('./logs/PushHistoryScreen') },
  PushDetailScreen: { load: () => import('./logs/PushDetailScreen') },
  UpdateDetailScreen: { load: () => import('./logs/UpdateDetailScreen') },
  DemoScreen: { load: () => import('./demos/DemoScreen') },
  DemoPainting: { load: () => import('./demos/DemoPainting') },
  DemoFBScreen: { load: () => import('./demos/DemoFBScreen') },
  DemoIflytek: { load: () => import('./demos/DemoIflytek') },
  DemoVShot: { load: () => import('./demos/DemoVShot') },
  DemoPermission: { load: () => import('./demos/DemoPermission') },
  DemoTranslate: { load: () => import('./demos/DemoTranslate') },
  DemoDragSortScreen: { load: () => import('./demos/DemoDragSortScreen') },
  DragDemo: { load: () => import('./demos/DragDemo') },
  SmPhotoDemo: { load: () => import('./demos/SmPhotoDemo') },
};

/** Members have none of them, not even by name. */
export default { ...gallery, ...(config.debug ? tools : {}) } satisfies Pages;
