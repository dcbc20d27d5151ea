import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { move, useAnimatedValue } from '../motion';
import { Tap } from '../Tap';
import { centred, colors, lineBelow, Style, touch, W } from '../theme';

interface Tab {
  text: string;
  /** Shown in place of the tab's text. */
  view?: ReactNode;
  /** A `Dot` or a `CountBadge`, above the end of the text. */
  badge?: ReactNode;
}

interface Props {
  tabs: Tab[];
  active: number;
  onChange: (index: number) => void;
  /** The width of one tab; by default the tabs share the window. */
  width?: number;
  /** The width of the line below the active tab. */
  line?: number;
  /** The scroll position of a `Pager` below: the line follows the finger. */
  position?: Animated.Value;
  dark?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The tabs of the pages below; a line slides to the active one. */
export function TabBar({ tabs, active, onChange, position, dark = false, style, ...sizes }: Props) {
  const { width = Style.Constants.windowWidth / tabs.length, line = 36 * W } = sizes;
  const own = useAnimatedValue(active);
  useEffect(() => move(own, active, 220), [own, active]);
  return (
    <View role="tablist" style={[styles.bar, !sizes.width && lineBelow, style]}>
      {tabs.map(({ text, view, badge }, index) => (
        <Tap
          // biome-ignore lint/suspicious/noArrayIndexKey: two tabs may have the same title
          key={index}
          role="tab"
          label={view ? text : undefined}
          aria-selected={index === active}
          onPress={() => onChange(index)}
          style={[styles.tab, { width }]}
        >
          <View>
            {view ?? (
              <Text
                numberOfLines={1}
                style={[
                  styles.text,
                  dark && styles.dark,
                  index === active && [styles.active, dark && styles.gold],
                ]}
              >
                {text}
              </Text>
            )}
            <View style={styles.badge}>{badge}</View>
          </View>
        </Tap>
      ))}
      <Animated.View
        pointerEvents="none"
        style={[
          styles.line,
          {
            width: line,
            left: (width - line) / 2,
            transform: [{ translateX: Animated.multiply(position ?? own, width) }],
          },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  tab: { ...centred, height: touch },
  text: { fontSize: 16 * W, color: colors.softWords },
  dark: { color: 'rgba(255,255,255,0.6)' },
  active: { fontWeight: '600', color: colors.goldInk },
  gold: { color: colors.gold },
  badge: { position: 'absolute', left: '100%', bottom: '55%' },
  line: { position: 'absolute', bottom: 4 * W, height: 2, borderRadius: 1, backgroundColor: colors.gold },
});
