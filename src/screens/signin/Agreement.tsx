import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/** What one agrees to by coming in, with both texts to read. */
export const Agreement = observer(function Agreement({
  remark,
}: {
  remark: 'registerRemark' | 'loginRemark';
}) {
  const english = createStores().appStore.lang === 'en';
  const link = (text: string, page: string) => (
    <Text role="link" style={styles.link} onPress={() => ui.open(page, undefined, page)}>
      {text}
    </Text>
  );
  return (
    <Text style={styles.text}>
      {translate(remark)}
      {link(translate('userAgreements'), english ? 'AgreeEn' : 'Agree')}
      {translate('and')}
      {link(translate('privatePolicy'), english ? 'PrivacyEn' : 'Privacy')}
    </Text>
  );
});

const styles = StyleSheet.create({
  text: { marginBottom: 20 * W, textAlign: 'center', fontSize: type.tiny, color: colors.greyLight },
  link: { color: colors.goldLight },
});
