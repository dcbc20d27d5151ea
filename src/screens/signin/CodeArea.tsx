import { ScrollView, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, edge, lineBelow, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { areaCodes, getCountryName } from '../../utils/text/getCountryName';

/** The list of area codes. The choice applies to every phone number entered on this phone. */
export default function CodeArea() {
  const screen = useScreen();
  const { bottom } = useSafeAreaInsets();
  const choose = (code: string) => {
    createStores().authStore.chooseCodeArea(code);
    screen.close();
  };
  return (
    <Screen>
      <ScrollView contentContainerStyle={[styles.page, { paddingBottom: bottom + 16 * W }]}>
        <Heading text={translate('pleaseSelectYourArea')} edge={0} />
        {areaCodes.map((code) => (
          <Tap key={code} onPress={() => choose(code)} style={styles.row}>
            <Text style={styles.name}>{`${getCountryName(code)}(${code})`}</Text>
          </Tap>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge },
  row: { ...lineBelow, minHeight: 56 * W, justifyContent: 'center' },
  name: { fontSize: 16 * W, color: colors.words },
});
