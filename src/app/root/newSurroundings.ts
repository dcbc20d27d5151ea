import { when } from 'mobx';
import { overlay } from '../../components/overlay/layer';
import { createStores } from '../../core/registry';
import { appState } from '../../platform/appState';
import { codeUpdate } from '../../platform/codeUpdate';
import { device } from '../../platform/device';
import { nextWidth, onNewSize } from '../../platform/window';
import { isFirstPage } from './routeWatch';

/** Nothing is lost that the member has begun: no call, no question, no page with something unsent. */
const isIdle = () => {
  const { route, rootRoute, isKeyboardShow } = createStores().appStore;
  return (
    route !== undefined && rootRoute === 'App' && isFirstPage() && !isKeyboardShow && !overlay.entries.length
  );
};

/**
 * What holds from one start to the next: every size is calculated from the first width, and the engine of phones tells
 * all times in the first zone. In a new one, the app starts again.
 */
const surroundings = () => `${nextWidth()} ${device.timeZone()}`;

export function installNewSurroundings(): void {
  const first = surroundings();
  const look = async () => {
    if (surroundings() === first) return;
    await when(isIdle);
    if (surroundings() !== first) codeUpdate.restart();
  };
  onNewSize(look);
  appState.watch((state) => {
    if (state === 'active') look();
  });
}
