import type { Phone } from '../phone';

/** Google's service and JPush hand over texts only. */
export const asTexts = (extras: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(extras).map(([name, value]) => [
      name,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  );

/** Knows its id once it has connected, and wants nothing to be asked before it is started. */
export function jpush({ complain, introducedTo, system, tell }: Phone) {
  let id: string | undefined;
  const start = () => {
    introducedTo.add('JPush');
    id = '';
    setTimeout(() => {
      id = 'jpush-1';
      tell('ConnectEvent', { connectEnable: true });
    }, 200);
  };
  const started = () => {
    if (id === undefined) complain('JPush is asked before the member has agreed');
  };
  const getId = (answer: (known: object) => void) => {
    started();
    answer({ registerID: id });
  };
  if (system === 'ios') return { start, module: { getRegisterId: getId, setBadge: started } };
  let isKept = false;
  return {
    module: {
      setKeepLongConnInBackground: (keep: boolean) => {
        isKept = keep;
      },
      init() {
        if (!isKept) complain('JPush hears nothing while the app is in the background');
        start();
      },
      getRegistrationID: getId,
      clearAllNotifications: started,
      setBadgeNumber: started,
    },
    tap: (extras: Record<string, unknown>) =>
      tell('NotificationEvent', {
        notificationEventType: 'notificationOpened',
        extras: asTexts(extras),
      }),
  };
}
