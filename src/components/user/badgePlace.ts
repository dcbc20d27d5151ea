import type { TextStyle, ViewStyle } from 'react-native';
import { colors } from '../theme';

interface BadgePlace {
  box?: ViewStyle;
  text?: TextStyle;
  at: ViewStyle;
}

/**
 * Where the VIP badge lies, by the size of the picture. On other sizes, the badge ends at the picture's edge.
 */
const outside: Record<number, { right: ViewStyle; left: ViewStyle }> = {
  68: { right: { right: -5 }, left: { left: 45 } },
  48: { right: { right: -12 }, left: { left: 30 } },
  36: { right: { right: -8 }, left: { left: 0 } },
  24: { right: { right: -8, bottom: -2 }, left: { left: 0 } },
};

const width = (vip: number) => (vip < 10 ? 18 : vip < 100 ? 23 : 28);

/** The smaller the picture, the smaller the VIP badge on it. Sizes are design points. */
export function badgePlace(size: number, vip: number, corner: 'left' | 'right'): BadgePlace {
  const at = outside[size]?.[corner] ?? { [corner]: 0 };
  if (size > 48) return { at };
  if (size > 36) return { at, box: { borderColor: colors.gold }, text: { fontSize: 12 } };
  if (size > 24)
    return { at, box: { height: 16, paddingHorizontal: 3, borderRadius: 8 }, text: { fontSize: 10 } };
  return {
    at,
    box: {
      height: 10,
      width: width(vip),
      paddingHorizontal: 3,
      borderRadius: 6,
      borderColor: 'rgba(0,0,0,0.4)',
    },
    text: { fontSize: 7 },
  };
}
