import type { Phone } from '../phone';

/** Google's service and JPush deliver all values as strings. */
export const asTexts = (extras: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(extras).map(([name, value]) => [
      name,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  );

/** JPush's native module. The app must start JPush before use, and gets an id when JPush is connected. */
export function jpush({ complain, pushServices, system, tell }: Phone) {
  let id: string | undefined;
  const start = () => {
    pushServices.add('JPush');
    id = '';
    setTimeout(() => {
      id = 'jpush-1';
      tell('ConnectEvent', { connectEnable: true });
    }, 200);
  };
  const checkStarted = () => {
    if (id === undefined) complain('JPush is asked before the member has agreed');
  };
  const getId = (callback: (known: object) => void) => {
    checkStarted();
    callback({ registerID: id });
  };
  if (system === 'ios') return { start, module: { getRegisterId: getId, setBadge: checkStarted } };
  let keepsConnection = false;
  return {
    module: {
      setKeepLongConnInBackground: (keep: boolean) => {
        keepsConnection = keep;
      },
      init() {
        if (!keepsConnection) complain('JPush hears nothing while the app is in the background');
        start();
      },
      getRegistrationID: getId,
      clearAllNotifications: checkStarted,
      setBadgeNumber: checkStarted,
    },
    tap: (extras: Record<string, unknown>) =>
      tell('NotificationEvent', {
        notificationEventType: 'notificationOpened',
        extras: asTexts(extras),
      }),
  };
}
