import { when } from 'mobx';
import { overlay } from '../../components/overlay/layer';
import { createStores } from '../../core/registry';
import { appState } from '../../platform/appState';
import { codeUpdate } from '../../platform/codeUpdate';
import { device } from '../../platform/device';
import { nextWidth, onNewSize } from '../../platform/window';
import { isFirstPage } from './routeWatch';

/**
 * Whether a restart would lose nothing that the member has begun: no call, no open dialog, no page with
 * unsent input.
 */
const isIdle = () => {
  const { route, rootRoute, isKeyboardShow } = createStores().appStore;
  return (
    route !== undefined && rootRoute === 'App' && isFirstPage() && !isKeyboardShow && !overlay.entries.length
  );
};

/**
 * The window's width and the time zone. Both are fixed at the start: every size is calculated from the first
 * width, and the JavaScript engine of phones keeps the first time zone. When one of them changes, the app
 * restarts.
 */
const surroundings = () => `${nextWidth()} ${device.timeZone()}`;

export function installNewSurroundings(): void {
  const first = surroundings();
  const restartIfChanged = async () => {
    if (surroundings() === first) return;
    await when(isIdle);
    if (surroundings() !== first) codeUpdate.restart();
  };
  onNewSize(restartIfChanged);
  appState.watch((state) => {
    if (state === 'active') restartIfChanged();
  });
}
