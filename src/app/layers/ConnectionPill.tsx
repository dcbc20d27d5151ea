import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Spinner } from '../../components/Spinner';
import { colors, row, Style, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';

/** Says above the tab bar that the app is reconnecting, or that missed messages are still being loaded. */
export const ConnectionPill = observer(function ConnectionPill() {
  const { bottom } = useSafeAreaInsets();
  const { isShowConnecting, isShowGetting } = createStores().renderStore;
  if (!isShowConnecting && !isShowGetting) return null;
  return (
    <View role="status" aria-live="polite" style={[styles.pill, { bottom: 59 * W + bottom }]}>
      <Spinner size={10 * W} />
      <Text numberOfLines={1} style={styles.text}>
        {translate(isShowGetting ? 'getting' : 'connecting')}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  pill: {
    ...row,
    position: 'absolute',
    right: Style.Constants.scrollBar + 6 * W,
    height: 34 * W,
    maxWidth: 250 * W,
    paddingHorizontal: 15 * W,
    borderRadius: 17 * W,
    gap: 5 * W,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  text: { fontSize: type.tiny, color: colors.gold },
});
