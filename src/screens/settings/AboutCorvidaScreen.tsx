import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { TickerRoom } from '../../components/screen/TickerRoom';
import { colors, type, W } from '../../components/theme';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { type PlainPage, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/** The version of the app, and links to the terms and the privacy policy. */
export default observer(function AboutCorvidaScreen() {
  const { lang } = createStores().appStore;
  const english = lang === 'en';
  const link = (text: string, page: PlainPage) => (
    <Text role="link" style={styles.link} onPress={() => ui.open(page)}>
      {text.trim()}
    </Text>
  );
  return (
    <Screen title={translate('aboutCorvida')}>
      <View style={styles.middle}>
        <Picture name="about_corvida" />
        <Text style={styles.version}>v {config.version}</Text>
      </View>
      <View style={styles.foot}>
        <Text style={styles.links}>
          {link(translate('privatePolicy'), english ? 'PrivacyENScreen' : 'PrivacyScreen')}
          {'  &  '}
          {link(translate('userAgreements'), english ? 'AgreeEnScreen' : 'AgreeScreen')}
        </Text>
        <Text style={styles.small}>© {translate('corvida')}</Text>
        <TickerRoom />
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', paddingTop: 120 * W },
  version: { marginTop: 16 * W, fontSize: type.body, color: colors.words },
  foot: { alignItems: 'center' },
  links: { fontSize: type.small, lineHeight: 44 * W, color: colors.softWords },
  link: { textDecorationLine: 'underline', color: colors.goldInk },
  small: { fontSize: type.tiny, color: colors.softWords },
});
