import { useState } from 'react';
import { RefreshLayout } from './RefreshLayout';

/** For the `refreshControl` of whatever scrolls: pulling it down asks anew. */
export function usePull(ask: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await ask();
    setRefreshing(false);
  };
  return <RefreshLayout refreshing={refreshing} onRefresh={refresh} />;
}
