import { registerView } from '../../components/overlay/views';
import type { I18nAssetKey } from '../../core/asset';
import type { TextKey } from '../../i18n/keys';
import type { SelfStore } from '../../stores/shell/SelfStore';
import type { Pages } from '../routes';

declare module '../../core/ui' {
  interface Views {
    activityPoster: { url: string };
    /** `today` determines the state of the prize. */
    glamourStar: { star: NonNullable<SelfStore['glamourStarEntry']>; today: string };
    blackCard: Record<never, never>;
    permissionPrompt: { title: TextKey; subtitle: TextKey; film: I18nAssetKey };
  }
}

registerView(
  'activityPoster',
  { load: () => import('./popups/ActivityPoster') },
  { kind: 'pop', backdrop: 0.5 },
);
registerView(
  'glamourStar',
  { load: () => import('./popups/GlamourStarCard') },
  { kind: 'pop', backdrop: 0.8 },
);
registerView(
  'blackCard',
  { load: () => import('./popups/BlackCardSharePopup') },
  { kind: 'pop', fill: true, animated: false, backdrop: 0.5, backdropColor: '#FFFFFF' },
);
registerView(
  'permissionPrompt',
  { load: () => import('./popups/PermissionPrompt') },
  { kind: 'pop', modal: true, backdrop: 0.8 },
);

export default {
  Home: { load: () => import('./HomeScreen'), dark: true },
} satisfies Pages<{ Home: undefined }>;
