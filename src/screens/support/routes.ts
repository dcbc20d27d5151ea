import { registerView } from '../../components/overlay/views';
import type { SupportChat } from '../../platform/support/types';

declare module '../../core/ui' {
  interface Views {
    supportChat: { chat: SupportChat };
  }
}

// An overlay, not a page, so that members return to where they asked for help: signed out, registering or
// paying.
registerView('supportChat', { load: () => import('./SupportChatView') }, { kind: 'pop', fill: true });

export default {};
