import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** One of several pages in the same place: it begins when it is first shown, and stays as it is while another one is. */
export function KeptPage({ shown, children }: { shown: boolean; children: ReactNode }) {
  const [begun, setBegun] = useState(shown);
  if (shown && !begun) setBegun(true);
  return begun && <View style={shown ? styles.shown : styles.hidden}>{children}</View>;
}

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
