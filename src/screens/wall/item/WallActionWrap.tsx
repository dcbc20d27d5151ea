import { type ReactNode, useRef } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { overlay } from '../../../components/overlay/layer';
import { Tap } from '../../../components/Tap';
import { centred, colors, Style, W } from '../../../components/theme';
import { measure } from '../../../platform/window';
import { Holdable } from '../../chat/message/Holdable';

export interface WallAction {
  text: string;
  run: () => void;
}

interface Props {
  /**
   * Returns the actions for a long press. It is called when the press happens; an empty list opens no menu.
   */
  menu: () => WallAction[];
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The smallest `y` of the menu's anchor, so that the menu stays on the screen when the text is taller than the
 * window.
 */
const top = 100 * W;

/** Pressable text with a small menu for long presses. */
export function WallActionWrap({ menu, onPress, style, children }: Props) {
  const isOpen = useRef(false);
  const open = (node: View) => {
    const actions = menu();
    if (!actions.length || isOpen.current) return;
    isOpen.current = true;
    measure(node, async (x, y, width, height) => {
      const from = {
        x,
        width,
        y: Math.max(y, top),
        height: Math.min(height, Style.Constants.windowHeight / 2),
      };
      await overlay.open((close) => <WallActionMenu actions={actions} close={close} />, {
        kind: 'popover',
        from,
        anchor: () => node,
      });
      isOpen.current = false;
    });
  };
  return (
    <Holdable onHold={open} onPress={onPress} style={style}>
      {children}
    </Holdable>
  );
}

const WallActionMenu = ({ actions, close }: { actions: WallAction[]; close: () => void }) => (
  <View role="menu" style={styles.menu}>
    {actions.map(({ text, run }, index) => (
      <Tap
        key={text}
        role="menuitem"
        onPress={() => {
          close();
          run();
        }}
        style={[styles.item, index > 0 && styles.divided]}
      >
        <Text style={styles.text}>{text}</Text>
      </Tap>
    ))}
  </View>
);

const styles = StyleSheet.create({
  menu: { flexDirection: 'row' },
  item: { ...centred, minWidth: 75 * W, minHeight: 40, paddingHorizontal: 8 },
  divided: { borderLeftWidth: 1, borderLeftColor: colors.nightLine },
  text: { fontSize: 14 * W, color: colors.nightWords },
});
