import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from '../../components/Picture';
import { across, colors, row, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';

/** Tells that there is no connection. What is loaded can still be viewed. */
export const OfflineBar = observer(() => {
  const { top } = useSafeAreaInsets();
  if (createStores().appStore.isConnect) return null;
  return (
    <View role="alert" style={[styles.bar, { top: top + 56 * W }]}>
      <Picture name="netError" size={16} />
      <Text numberOfLines={2} style={styles.text}>
        {translate('noInternetConnection')}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    ...row,
    ...across,
    minHeight: 38 * W,
    paddingHorizontal: 16 * W,
    justifyContent: 'center',
    gap: 8 * W,
    backgroundColor: colors.nightField,
  },
  text: { flexShrink: 1, fontSize: type.small, color: colors.nightWords },
});
