import { CommonActions } from '@react-navigation/native';
import { overlayUi } from '../components/overlay/overlayUi';
import { installUi, ui } from '../core/ui';
import { navigation } from './navigation/Navigator';

/** Connects the door that logic uses with the navigator and the overlay layer. */
export function installScreen(): void {
  installUi({
    ...overlayUi,
    open: (name, params, key) => navigation.dispatch({ type: 'OPEN', payload: { name, params, key } }),
    back: () => {
      if (navigation.canGoBack()) navigation.dispatch(CommonActions.goBack());
    },
    reset: (type, params) => navigation.dispatch({ type, params } as never),
  });
  // From the browser's console: corvida.open('Gallery').
  if (__DEV__) Object.assign(((globalThis as { corvida?: object }).corvida ??= {}), { open: ui.open });
}
