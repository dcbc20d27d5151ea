import { when } from 'mobx';
import { createStores } from '../../core/registry';

/** For the option `until` of a dialog: closes it when the network is lost, because confirming would fail. */
export function untilOffline(): Promise<void> | undefined {
  const { appStore } = createStores();
  return appStore.isNetConnect ? when(() => !appStore.isNetConnect) : undefined;
}
