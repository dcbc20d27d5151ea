import { RefreshControl, type RefreshControlProps } from 'react-native';
import { colors } from '../theme';

export interface RefreshLayoutProps
  extends Pick<RefreshControlProps, 'refreshing' | 'onRefresh' | 'progressViewOffset'> {
  /** How far the list must be pulled to load again, in points. Phones have a distance of their own. */
  refreshTriggerDistance?: number;
}

/** Loads a list again when it is pulled down. For the `refreshControl` of a scroll view. */
export function RefreshLayout({ refreshTriggerDistance: _, ...props }: RefreshLayoutProps) {
  return <RefreshControl {...props} tintColor={colors.gold} colors={[colors.gold]} />;
}
