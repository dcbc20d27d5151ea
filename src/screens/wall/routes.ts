import type { FileCacheType } from '../../core/enums';
import type { WorldWallMessageCenterDetail, WorldWallPost } from '../../models/worldWall';
import type { Pages } from '../routes';
import type { Sources } from './newPost';

interface PostFiles {
  source: WorldWallPost[];
  /** The index of the file to open, counted across the files of all posts. */
  sourceIndex: number;
  canSave?: boolean;
  thumbSize?: string;
  cacheType?: FileCacheType;
}

interface WallPages {
  WorldWallScreen: undefined;
  /** `messageItem`: the comment to reply to. */
  WorldWallDetailScreen: { itemId: string; messageItem?: WorldWallMessageCenterDetail };
  WorldWallNotificationScreen: undefined;
  SendWorldWallScreen: Sources;
  SendWorldWallScreen2: Sources;
  ChoosePositionScreen: { city?: string };
  CustomPositionScreen: undefined;
  MediaPreview: PostFiles;
  RegisterMediaPreview: PostFiles;
}
declare module '../../core/ui' {
  interface Routes extends WallPages {}
}

export default {
  WorldWallScreen: { load: () => import('./WorldWallScreen'), dark: true },
  WorldWallDetailScreen: {
    load: () => import('./WorldWallDetailScreen'),
    dark: true,
    id: ({ itemId }) => String(itemId),
  },
  WorldWallNotificationScreen: { load: () => import('./WorldWallNotificationScreen'), dark: true },
  SendWorldWallScreen: { load: () => import('./SendWorldWallScreen') },
  SendWorldWallScreen2: { load: () => import('./SendWorldWallScreen2') },
  ChoosePositionScreen: { load: () => import('./place/ChoosePositionScreen') },
  CustomPositionScreen: { load: () => import('./place/CustomPositionScreen') },
  MediaPreview: { load: () => import('./MediaPreview'), dark: true },
  RegisterMediaPreview: { load: () => import('./MediaPreview'), dark: true, stacks: ['Register'] },
} satisfies Pages<WallPages>;
