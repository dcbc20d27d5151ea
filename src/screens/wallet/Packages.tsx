import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, row, Style, type, W } from '../../components/theme';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';

const gap = 11;
const cell = (Style.Constants.scrolledWidth - 44) / 3;

/** The grid of diamond packages to buy, three in a row. */
export const Packages = ({ children }: { children: ReactNode }) => (
  <View style={styles.grid}>{children}</View>
);

interface Props {
  diamonds?: number | string;
  price?: string;
  /** The bonus diamonds. */
  extra?: number;
  badge?: string;
  onPress: () => void;
  children?: ReactNode;
}

export function Package({ diamonds = '', price, extra, badge, onPress, children }: Props) {
  return (
    <Tap onPress={onPress} style={styles.cell}>
      {children ?? (
        <>
          <View style={styles.row}>
            <Text style={styles.diamonds}>{thousands(diamonds)}</Text>
            <Picture name="icon_diamonds" size={14 * W} />
          </View>
          <Text style={styles.money}>{price}</Text>
        </>
      )}
      {!!(extra || badge) && (
        <View style={styles.badge}>
          <Text style={styles.extra}>{badge ?? translate('Extra') + thousands(extra ?? '')}</Text>
          {!badge && <Picture name="icon_diamonds" size={9 * W} />}
        </View>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap,
    paddingHorizontal: gap,
    paddingTop: 8,
    paddingBottom: 16,
  },
  cell: {
    ...centred,
    width: cell,
    paddingTop: type.tiny + 12 * W, // room for the badge
    paddingBottom: 13 * W,
    borderRadius: 8 * W,
    borderWidth: hairline,
    borderColor: colors.line,
    backgroundColor: colors.page,
  },
  row: { ...row, gap: 4 * W },
  diamonds: { fontSize: 18 * W, fontWeight: '700', color: colors.words },
  money: { marginTop: 4 * W, fontSize: type.small, color: colors.softWords },
  badge: {
    ...row,
    position: 'absolute',
    top: -1,
    right: -1,
    gap: 2 * W,
    paddingHorizontal: 6 * W,
    paddingVertical: 2 * W,
    borderTopRightRadius: 8 * W,
    borderBottomLeftRadius: 8 * W,
    borderWidth: 1,
    borderColor: colors.gold,
    backgroundColor: colors.nightCard,
  },
  extra: { fontSize: type.tiny, lineHeight: type.tiny + 3 * W, color: colors.goldLight },
});
