import { when } from 'mobx';
import { createStores } from '../../core/registry';

/** Closes a dialog about something that needs a connection when the network is lost: its `until`. */
export function untilOffline(): Promise<void> | undefined {
  const { appStore } = createStores();
  return appStore.isNetConnect ? when(() => !appStore.isNetConnect) : undefined;
}
