import { type ReactNode, useRef } from 'react';
import { Pressable, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import { usePress } from '../../../components/Tap';

interface Props {
  /** Held by a finger, clicked with the right button, or chosen with Enter. */
  onHold?: (node: View) => void;
  onPress?: () => void;
  /** For so many milliseconds after a press, further ones are ignored. */
  rest?: number;
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const holdTime = 350;

/** A part of a message that has actions. */
export function Holdable({ onHold, onPress, rest = 0, label, style, children }: Props) {
  const node = useRef<View>(null);
  const hold = onHold && (() => node.current && onHold(node.current));
  const isHeld = useRef(false);
  return (
    <Pressable
      ref={node}
      role="button"
      aria-label={label}
      delayLongPress={holdTime}
      onPressIn={() => {
        isHeld.current = false; // the mouse may have held it before
      }}
      onPress={usePress(onPress, rest)}
      onLongPress={
        hold &&
        (() => {
          isHeld.current = true;
          hold();
        })
      }
      onTouchEnd={(event) => {
        if (isHeld.current) event.preventDefault(); // a browser would let a click follow
        isHeld.current = false;
      }}
      accessibilityActions={hold && [{ name: 'longpress' }]}
      onAccessibilityAction={hold}
      {...(hold && forBrowsers(hold, !onPress))}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

/** Phones know neither a right button nor keys; there these are ignored. */
const forBrowsers = (hold: () => void, enterHolds: boolean): object => ({
  'aria-haspopup': 'menu',
  onContextMenu: (event: Event) => {
    event.preventDefault();
    hold();
  },
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== 'ContextMenu' && !(enterHolds && event.key === 'Enter')) return;
    event.preventDefault();
    hold();
  },
});

const styles = StyleSheet.create({ pressed: { opacity: 0.85 } });
