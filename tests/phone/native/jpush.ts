import type { Phone } from '../phone';

/** Knows its id once it has connected, and wants nothing to be asked before it is started. */
export function jpush({ complain, tell }: Phone) {
  let id: string | undefined;
  const started = () => {
    if (id === undefined) complain('JPush is asked before the member has agreed');
  };
  return {
    init() {
      id = '';
      setTimeout(() => {
        id = 'jpush-1';
        tell('ConnectEvent', { connectEnable: true });
      }, 200);
    },
    getRegistrationID(answer: (known: object) => void) {
      started();
      answer({ registerID: id });
    },
    clearAllNotifications: started,
    setBadgeNumber: started,
  };
}
