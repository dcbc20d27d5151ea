import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Later } from '../../components/Later';
import { Spinner } from '../../components/Spinner';
import { centred, colors, W } from '../../components/theme';
import { after } from '../../utils/after';
import { pagesBehind } from './pagesBehind';

type Navigation = Pick<NavigationProp<Record<string, object | undefined>>, 'getState'>;
type Route = Pick<RouteProp<Record<string, object | undefined>>, 'key'>;

/** The keys of pages that can be seen through. */
const clear = observable.set<string>();

const neighbour = (navigation: Navigation, { key }: Route, by: 1 | -1) => {
  const { type, routes } = navigation.getState();
  return type === 'stack' ? routes[routes.findIndex((route) => route.key === key) + by] : undefined;
};

/** Whether the page above that one still waits for its code, and lets it be seen. */
export function isSeenThrough(navigation: Navigation, route: Route): boolean {
  if (!clear.size) return false;
  const above = neighbour(navigation, route, 1);
  return above !== undefined && clear.has(above.key);
}

interface Props {
  dark?: boolean;
  /** The page before doesn't come back into sight. */
  atOnce?: boolean;
}

/**
 * Stands for a page while its code comes: for a moment the page before stays in sight, then a wall in the colour of
 * the new one, later with a ring.
 */
export function Coming({ dark = false, atOnce = false }: Props) {
  const navigation = useNavigation<Navigation>();
  const route = useRoute();
  const [isClear, setClear] = useState(
    () => !atOnce && pagesBehind.patience > 0 && neighbour(navigation, route, -1) !== undefined,
  );
  useEffect(() => after(pagesBehind.patience, () => setClear(false)), []);
  useLayoutEffect(() => {
    if (!isClear) return;
    runInAction(() => clear.add(route.key));
    return () => void runInAction(() => clear.delete(route.key));
  }, [isClear, route.key]);
  return (
    <View style={[styles.wall, !isClear && (dark ? styles.dark : styles.light)]}>
      <Later by={1000}>
        <Spinner size={40 * W} />
      </Later>
    </View>
  );
}

const styles = StyleSheet.create({
  wall: { ...centred, flex: 1 },
  light: { backgroundColor: colors.page },
  dark: { backgroundColor: colors.night },
});
