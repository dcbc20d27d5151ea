import { useState } from 'react';
import { RefreshLayout } from './RefreshLayout';

/** Returns the `refreshControl` of a scroll view: pulling it down calls `ask`. */
export function usePull(ask: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await ask();
    setRefreshing(false);
  };
  return <RefreshLayout refreshing={refreshing} onRefresh={refresh} />;
}
