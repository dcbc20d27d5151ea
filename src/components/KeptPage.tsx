import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeptFocus } from './useKeptFocus';

/**
 * One of several pages in the same place. It mounts when it is first shown, and then stays mounted while
 * another one is shown.
 */
export function KeptPage({ shown, children }: { shown: boolean; children: ReactNode }) {
  const [begun, setBegun] = useState(shown);
  const view = useKeptFocus(shown);
  if (shown && !begun) setBegun(true);
  return (
    begun && (
      <View ref={view} style={shown ? styles.shown : styles.hidden}>
        {children}
      </View>
    )
  );
}

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
