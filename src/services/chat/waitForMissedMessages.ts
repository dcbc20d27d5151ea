import { when } from 'mobx';
import { createStores } from '../../core/registry';
import { pageInFront } from '../../core/ui';
import { underLoading } from '../overlay/underLoading';

/**
 * Waits until the messages that came during an absence are stored: without them, a conversation would open
 * half empty. Resolves with whether the member is still on the same page.
 */
export async function waitForMissedMessages(): Promise<boolean> {
  const { renderStore } = createStores();
  const isHere = pageInFront();
  if (renderStore.isShowGetting) await underLoading(() => when(() => !renderStore.isShowGetting));
  return isHere();
}
