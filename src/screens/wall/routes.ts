import type { Pages } from '../routes';

export default {
  WorldWallScreen: { load: () => import('./WorldWallScreen') },
  WorldWallDetailScreen: {
    load: () => import('./WorldWallDetailScreen'),
    id: ({ itemId }) => String(itemId),
  },
  WorldWallNotificationScreen: { load: () => import('./WorldWallNotificationScreen') },
  SendWorldWallScreen: { load: () => import('./SendWorldWallScreen2') },
  SendWorldWallScreen2: { load: () => import('./SendWorldWallScreen2') },
  ChoosePositionScreen: { load: () => import('./place/ChoosePositionScreen') },
  CustomPositionScreen: { load: () => import('./place/CustomPositionScreen') },
  MediaPreview: { load: () => import('./MediaPreview') },
} satisfies Pages;
