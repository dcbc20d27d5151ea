import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isUnanswered } from '../../api/ApiFailure';
import { Button } from '../../components/Button';
import { Heading } from '../../components/Heading';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, Style, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import type { Language } from '../../core/session';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { underLoading } from '../../services/overlay/underLoading';

const languages = [
  ['zh', '简体中文'],
  ['en', 'English'],
] as const;

/** The choice of the app's language. The service is told first: it sends messages in that language. */
export default observer(function SwitchLanguageScreen() {
  const screen = useScreen();
  const { appStore } = createStores();
  const [chosen, choose] = useState<Language>(appStore.lang === 'zh' ? 'zh' : 'en');

  const submit = () =>
    underLoading(async () => {
      try {
        await appStore.setLang(chosen);
      } catch (failure) {
        // The app itself reports a missing connection.
        if (!isUnanswered(failure)) ui.toast(translate('languageChangedFailed'));
        return;
      }
      OverlayUtil.showPaySuccess(translate('completed'), screen.isFront());
      screen.close();
    });

  return (
    <Screen>
      <Heading text={translate('selectLanguage')} />
      <View role="radiogroup">
        {languages.map(([code, name]) => (
          <Tap
            key={code}
            role="radio"
            aria-checked={chosen === code}
            style={styles.row}
            onPress={() => choose(code)}
          >
            <Text style={[styles.text, chosen === code && styles.chosen]}>{name}</Text>
            {chosen === code && <Picture name="languageSelect" />}
          </Tap>
        ))}
      </View>
      <Button outlined text={translate('finished')} onPress={submit} style={styles.button} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  row: {
    ...Style.Shared.accountItem,
    marginHorizontal: 16 * W,
  },
  text: { ...Style.Shared.accountMidText },
  chosen: { color: colors.goldInk, fontWeight: '600' },
  button: { marginHorizontal: 16 * W, marginTop: 40 * W },
});
