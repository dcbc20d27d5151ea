import { type ReactNode, useRef } from 'react';
import { Pressable, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import { expectChange, isMeant } from '../../../components/sight';
import { usePress } from '../../../components/Tap';

interface Props {
  /** Called for a long press, a right click, or the Enter key on this part of a message. */
  onHold?: (node: View) => void;
  onPress?: () => void;
  /** Milliseconds after a press during which further presses are ignored. */
  rest?: number;
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const holdTime = 350;

/** A part of a message that opens the bubble of actions when it is held. */
export function Holdable({ onHold, onPress, rest = 0, label, style, children }: Props) {
  const node = useRef<View>(null);
  const hold =
    onHold &&
    (() => {
      expectChange(); // the bubble may cover other messages, and can be pressed at once
      if (node.current) onHold(node.current);
    });
  const isHeld = useRef(false);
  return (
    <Pressable
      ref={node}
      role="button"
      aria-label={label}
      delayLongPress={holdTime}
      onPressIn={() => {
        isHeld.current = false; // a right click may have left it true
      }}
      onPress={usePress(node, onPress, rest)}
      onLongPress={
        hold &&
        ((event) => {
          if (!isMeant(node, event)) return;
          isHeld.current = true;
          hold();
        })
      }
      onTouchEnd={(event) => {
        if (isHeld.current) event.preventDefault(); // otherwise browsers send a click after the long press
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

/** Props for browsers, where a right click and keys do the same as a long press. Phones ignore them. */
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
