import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreen } from '../screen/useScreen';
import { useLatest } from '../useLatest';
import { overlay } from './layer';

interface Props {
  /** `overlay.show(element, type)` reaches the pages of that type. */
  type: string;
  /** New elements are only shown if this is true and the page is in front. */
  active?: boolean;
  children: ReactNode;
}

/** Shows elements above one screen only, and removes them with it. Touches beside them reach the screen. */
export function PageOverlays({ type, active = true, children }: Props) {
  const [elements, setElements] = useState<{ key: number; element: ReactNode }[]>([]);
  const { isFront } = useScreen();
  const open = useLatest(active);

  useEffect(
    () =>
      overlay.addHost({
        type,
        add: (key, element) => open.current && isFront() && setElements((old) => [...old, { key, element }]),
        remove: (key) =>
          setElements((old) => (key === undefined ? [] : old.filter((one) => one.key !== key))),
      }),
    [type, isFront],
  );

  return (
    <View style={styles.page}>
      {children}
      {elements.map(({ key, element }) => (
        <View key={key} style={StyleSheet.absoluteFill} pointerEvents="box-none">
          {element}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
