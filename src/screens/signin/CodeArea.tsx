import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { areaCodes, getCountryName } from '../../utils/text/getCountryName';
import { BackArrow } from './BackArrow';
import { Link } from './Link';

/** Picks the area code that every phone number on this phone goes with. */
export default function CodeArea() {
  const { top, bottom } = useSafeAreaInsets();
  const choose = (code: string) => {
    createStores().authStore.chooseCodeArea(code);
    ui.back();
  };
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <BackArrow onPress={() => ui.back()} />
      <Text role="heading" style={styles.title}>
        {translate('pleaseSelectYourArea')}
      </Text>
      <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
        {areaCodes.map((code) => (
          <View key={code} style={styles.row}>
            <Link
              text={`${getCountryName(code)}(${code})`}
              onPress={() => choose(code)}
              style={styles.name}
            />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.night, paddingHorizontal: 24 * W },
  title: { marginVertical: 16 * W, fontSize: 24 * W, fontWeight: '700', color: colors.goldLight },
  row: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.line },
  name: { paddingVertical: 18 * W, fontSize: type.title, color: colors.white },
});
