import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * Neither seen nor reached by keys, but as large as before. The library would take their sizes away: every list in
 * them would then measure itself, ask for more and be drawn anew, just when the page in front should appear.
 */
function Behind({ children }: { children: ReactElement }) {
  return <View style={[styles.page, !useIsFocused() && styles.hidden]}>{children}</View>;
}

/** How a stack treats the pages behind the one in front. */
export const pagesBehind = {
  screenOptions: { detachPreviousScreen: false },
  screenLayout: ({ children }: { children: ReactElement }) => <Behind>{children}</Behind>,
};

const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0 },
  hidden: { visibility: 'hidden' } as object,
});
