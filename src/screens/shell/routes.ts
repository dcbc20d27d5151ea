import type { Pages } from '../routes';

export default {
  ForceUpdate: { load: () => import('./ForceUpdate') },
  LiveUpdate: { load: () => import('../../app/layers/LiveUpdate') },
  ChangeLog: { load: () => import('./ChangeLog') },
  UnifiedAuth: { load: () => import('./UnifiedAuth') },
  BlankScreen: { load: () => import('./BlankScreen') },
} satisfies Pages;
