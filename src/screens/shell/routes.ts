import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';
import ForceUpdate from './ForceUpdate';

declare module '../../core/ui' {
  interface Views {
    /** Another tab holds the member's data. */
    openElsewhere: object;
    /** How far the upload has come that is under way. */
    backupProgress: object;
  }
}
registerView(
  'openElsewhere',
  lazy(() => import('./OpenElsewhere')),
  { kind: 'pop', modal: true, backdrop: 1 },
);
registerView(
  'backupProgress',
  lazy(() => import('./BackupProgress')),
  { kind: 'pop', modal: true, backdrop: 0.8 },
);

export default {
  // The first page of every start is there at once.
  ForceUpdate: { load: async () => ({ default: ForceUpdate }) },
  LiveUpdate: { load: () => import('./LiveUpdate') },
  ChangeLog: { load: () => import('./ChangeLog') },
  UnifiedAuth: { load: () => import('./UnifiedAuth') },
  BlankScreen: { load: () => import('./BlankScreen') },
} satisfies Pages;
