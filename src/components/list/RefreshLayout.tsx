import { RefreshControl, type RefreshControlProps } from 'react-native';
import { colors } from '../theme';

export interface RefreshLayoutProps
  extends Pick<RefreshControlProps, 'refreshing' | 'onRefresh' | 'progressViewOffset'> {
  /** How far to pull. Phones decide for themselves. */
  refreshTriggerDistance?: number;
}

/** Pulling a list down asks for it anew. Goes into `refreshControl` of whatever scrolls. */
export function RefreshLayout({ refreshTriggerDistance: _, ...props }: RefreshLayoutProps) {
  return <RefreshControl {...props} tintColor={colors.gold} colors={[colors.gold]} />;
}
