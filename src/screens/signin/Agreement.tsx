import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { type PlainPage, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/** The sentence that signing in accepts the terms and the privacy policy, with links to both. */
export const Agreement = observer(function Agreement({
  remark,
}: {
  remark: 'registerRemark' | 'loginRemark';
}) {
  const english = createStores().appStore.lang === 'en';
  const link = (text: string, page: PlainPage) => (
    <Tap role="link" onPress={() => ui.open(page)}>
      <Text style={[styles.text, styles.link]}>{text}</Text>
    </Tap>
  );
  return (
    <View style={styles.line}>
      <Text style={styles.text}>{translate(remark)}</Text>
      {link(translate('userAgreements').trim(), english ? 'AgreeEn' : 'Agree')}
      <Text style={styles.text}>{translate('and')}</Text>
      {link(translate('privatePolicy'), english ? 'PrivacyEn' : 'Privacy')}
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginBottom: 20 * W },
  text: { fontSize: type.tiny, lineHeight: 18 * W, color: colors.nightSoftWords },
  link: { color: colors.goldLight },
});
