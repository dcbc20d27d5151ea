import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/**
 * The frame of payment sheets: a panel at the bottom with a title, an element at the left, and a close
 * button.
 */
export function PaySheetFrame({
  title,
  left,
  onClose,
  children,
}: {
  title: string;
  left?: ReactNode;
  onClose: () => void;
  children: ReactNode;
}) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.panel, { paddingBottom: bottom }]}>
      <View style={styles.bar}>
        <View style={styles.left}>{left}</View>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title.trim()}
        </Text>
        <View style={styles.right}>
          <Tap label={translate('close')} onPress={onClose} style={styles.cross}>
            <Picture name="dismiss_icon" size={16 * W} />
          </Tap>
        </View>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    borderTopLeftRadius: 14 * W,
    borderTopRightRadius: 14 * W,
    backgroundColor: colors.page,
    overflow: 'hidden',
  },
  bar: { ...row, height: 54, paddingHorizontal: 16 * W },
  left: { flex: 1 },
  title: { fontSize: 17 * W, fontWeight: '700', color: colors.words },
  right: { flex: 1, alignItems: 'flex-end' },
  cross: { width: 32, height: 32, alignItems: 'flex-end', justifyContent: 'center' },
});
