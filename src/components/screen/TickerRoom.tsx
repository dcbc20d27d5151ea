import { NavigationRouteContext } from '@react-navigation/native';
import { type Ref, useContext } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mainTabs } from '../../core/navigation';
import { W } from '../theme';
import { hasTicker } from './ticker';

/**
 * The height that the world channel's ticker takes at the bottom of a page, above the safe area's lower edge.
 */
export const tickerHeight = 100 * W;

/** The main tabs need no room for the ticker: they end higher up, above their own bar. */
const tabs = new Set<string>(mainTabs);

/**
 * Room at the end of a page's scrolling content: the last row can be moved out from under the world channel's
 * ticker. Renders nothing on pages without the ticker.
 */
export function TickerRoom() {
  const page = useContext(NavigationRouteContext)?.name;
  const { bottom } = useSafeAreaInsets();
  return page && hasTicker(page) && !tabs.has(page) ? (
    <View style={{ height: tickerHeight + bottom }} />
  ) : null;
}

/** The scroll view of a page, with `TickerRoom` at its end. */
export const PageScroll = ({ children, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView {...props}>
    {children}
    <TickerRoom />
  </ScrollView>
);
