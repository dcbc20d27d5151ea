import { NavigationRouteContext } from '@react-navigation/native';
import { type Ref, useContext } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mainTabs } from '../../core/navigation';
import { hasTicker } from '../../core/ticker';
import { W } from '../theme';

/** From the lower end of what may be touched to above the ticker. */
export const tickerHeight = 100 * W;

/** The main tabs end higher up, above their own bar. */
const tabs = new Set<string>(mainTabs);

/**
 * At the end of what scrolls on a page: the last row can be moved out from under the world channel's ticker. Where
 * there is none, it takes no room.
 */
export function TickerRoom() {
  const page = useContext(NavigationRouteContext)?.name;
  const { bottom } = useSafeAreaInsets();
  return page && hasTicker(page) && !tabs.has(page) ? (
    <View style={{ height: tickerHeight + bottom }} />
  ) : null;
}

/** The content of a page that scrolls. */
export const PageScroll = ({ children, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView {...props}>
    {children}
    <TickerRoom />
  </ScrollView>
);
