import { registerView } from '../../components/overlay/views';
import type { SupportChat } from '../../platform/support/types';

declare module '../../core/ui' {
  interface Views {
    supportChat: { chat: SupportChat };
  }
}

// Above the pages, not one of them: who is signed out, registering or paying comes back to where he asked for help.
registerView('supportChat', { load: () => import('./SupportChatView') }, { kind: 'pop', fill: true });

export default {};
