import { registerView } from '../../components/overlay/views';
import type { TextKey } from '../../i18n/keys';
import type { Pages } from '../routes';
import ForceUpdate from './ForceUpdate';

interface ShellPages {
  ForceUpdate: undefined;
  LiveUpdate: undefined;
  ChangeLog: undefined;
  UnifiedAuth: undefined;
  BlankScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends ShellPages {}
  interface Views {
    /** Tells that the app can't run in this window. */
    openElsewhere: { title: TextKey; text: TextKey };
    /** Shows how much of the chat backup has been uploaded. */
    backupProgress: object;
  }
}
registerView(
  'openElsewhere',
  { load: () => import('./OpenElsewhere') },
  { kind: 'pop', modal: true, backdrop: 1 },
);
registerView(
  'backupProgress',
  { load: () => import('./BackupProgress') },
  { kind: 'pop', modal: true, backdrop: 0.8 },
);

export default {
  ForceUpdate: { first: ForceUpdate, stacks: ['ForceUpdateStack'] },
  LiveUpdate: { load: () => import('./LiveUpdate'), stacks: ['LiveUpdateStack'] },
  ChangeLog: { load: () => import('./ChangeLog'), stacks: ['ChangeLogStack'] },
  UnifiedAuth: { load: () => import('./UnifiedAuth'), stacks: ['UnifiedAuth'] },
  BlankScreen: { load: () => import('./BlankScreen') },
} satisfies Pages<ShellPages>;
