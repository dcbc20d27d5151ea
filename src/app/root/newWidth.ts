import { when } from 'mobx';
import { overlay } from '../../components/overlay/layer';
import { createStores } from '../../core/registry';
import { codeUpdate } from '../../platform/codeUpdate';
import { onNewSize, windowSize } from '../../platform/window';
import { isFirstPage } from './routeWatch';

/** Nothing is lost that the member has begun: no call, no question, no page with something unsent. */
const isIdle = () => {
  const { route, rootRoute, isKeyboardShow } = createStores().appStore;
  return (
    route !== undefined && rootRoute === 'App' && isFirstPage() && !isKeyboardShow && !overlay.entries.length
  );
};

/** Every size is calculated once, from the width at the start: in another one, the app starts again. */
export function installNewWidth(): void {
  const { width } = windowSize();
  onNewSize(async () => {
    await when(isIdle);
    if (windowSize().width !== width) codeUpdate.restart();
  });
}
