import { when } from 'mobx';
import { createStores } from '../../core/registry';
import { pageInFront } from '../../core/ui';
import { underLoading } from '../overlay/underLoading';

/**
 * While the messages of an absence are still being sorted in, a conversation would open half empty. Answers whether
 * the member is still where he touched its row.
 */
export async function sortedIn(): Promise<boolean> {
  const { renderStore } = createStores();
  const isHere = pageInFront();
  if (renderStore.isShowGetting) await underLoading(() => when(() => !renderStore.isShowGetting));
  return isHere();
}
