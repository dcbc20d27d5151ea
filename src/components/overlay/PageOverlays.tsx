import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { overlay } from './layer';

interface Props {
  /** `overlay.show(element, type)` reaches the pages of that type. */
  type: string;
  /** While false, for instance because another screen is in front, new elements are refused. */
  active?: boolean;
  children: ReactNode;
}

/** Elements above one screen only: they go with it. Touches beside them reach the screen. */
export function PageOverlays({ type, active = true, children }: Props) {
  const [elements, setElements] = useState<{ key: number; element: ReactNode }[]>([]);
  const open = useRef(active);
  open.current = active;

  useEffect(
    () =>
      overlay.addHost({
        type,
        add: (key, element) => open.current && setElements((old) => [...old, { key, element }]),
        remove: (key) =>
          setElements((old) => (key === undefined ? [] : old.filter((one) => one.key !== key))),
      }),
    [type],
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
