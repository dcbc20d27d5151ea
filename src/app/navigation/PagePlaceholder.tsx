import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Delayed } from '../../components/Delayed';
import { Spinner } from '../../components/Spinner';
import { centred, colors, W } from '../../components/theme';
import { after } from '../../utils/after';
import { pagesBehind } from './pagesBehind';

type Navigation = Pick<NavigationProp<Record<string, object | undefined>>, 'getState'>;
type Route = Pick<RouteProp<Record<string, object | undefined>>, 'key'>;

/** Keys of the routes whose placeholder is still transparent. */
const transparent = observable.set<string>();

const neighbour = (navigation: Navigation, { key }: Route, by: 1 | -1) => {
  const { type, routes } = navigation.getState();
  return type === 'stack' ? routes[routes.findIndex((route) => route.key === key) + by] : undefined;
};

/** Whether this page shows through the one above it, whose code is still loading. */
export function isSeenThrough(navigation: Navigation, route: Route): boolean {
  if (!transparent.size) return false;
  const above = neighbour(navigation, route, 1);
  return above !== undefined && transparent.has(above.key);
}

interface Props {
  dark?: boolean;
  /** The placeholder is opaque from the start: the previous page doesn't show through. */
  atOnce?: boolean;
}

/**
 * The placeholder of a page while its code loads: for a moment the previous page shows through, then it has
 * the colour of the new page, and after a second a spinner.
 */
export function PagePlaceholder({ dark = false, atOnce = false }: Props) {
  const navigation = useNavigation<Navigation>();
  const route = useRoute();
  const [isClear, setClear] = useState(
    () => !atOnce && pagesBehind.visibleFor > 0 && neighbour(navigation, route, -1) !== undefined,
  );
  useEffect(() => after(pagesBehind.visibleFor, () => setClear(false)), []);
  useLayoutEffect(() => {
    if (!isClear) return;
    runInAction(() => transparent.add(route.key));
    return () => void runInAction(() => transparent.delete(route.key));
  }, [isClear, route.key]);
  return (
    <View style={[styles.wall, !isClear && (dark ? styles.dark : styles.light)]}>
      <Delayed by={1000}>
        <Spinner size={40 * W} />
      </Delayed>
    </View>
  );
}

const styles = StyleSheet.create({
  wall: { ...centred, flex: 1 },
  light: { backgroundColor: colors.page },
  dark: { backgroundColor: colors.night },
});
