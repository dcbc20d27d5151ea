import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

interface WorldPages {
  WorldChat: undefined;
}
declare module '../../core/ui' {
  interface Routes extends WorldPages {}
  interface Views {
    worldRules: Record<never, never>;
  }
}
registerView(
  'worldRules',
  { load: () => import('./WorldChannelRules') },
  // A white backdrop, because both the card and the page behind it are black.
  { kind: 'pop', backdrop: 0.4, backdropColor: '#FFFFFF' },
);

export default { WorldChat: { load: () => import('./WorldChat'), dark: true } } satisfies Pages<WorldPages>;
