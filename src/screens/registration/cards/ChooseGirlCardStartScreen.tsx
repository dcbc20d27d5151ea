import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { userApi } from '../../../api/userApi';
import { Button } from '../../../components/Button';
import { LocalPicture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { colors, type, W, wideEdge } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { inChinese, translate } from '../../../i18n/translate';

function start(): void {
  userApi.actionTracking('goto_select_girls').catch(() => {});
  ui.open('ChooseGirlCardScreen', { first: true });
}

/** Welcomes a new man before he is shown the cards of women. */
export default observer(function ChooseGirlCardStartScreen() {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Screen header={null} dark backdrop="register_bg2">
      <View style={[styles.page, { paddingTop: top + 64 * W, paddingBottom: bottom + 32 * W }]}>
        <Text role="heading" style={styles.title}>
          {translate('welcomeToCorvida').trim()}
        </Text>
        <Text style={styles.text}>{translate('highLevelSocialPlatform')}</Text>
        <View style={styles.slogan}>
          <LocalPicture name="register_font" width={(inChinese() ? 240 : 260) * W} />
        </View>
        <Button dark text={translate('startBtnText')} onPress={start} style={styles.start} />
        <Text style={styles.small}>{translate('allVideoVerifcation')}</Text>
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingHorizontal: wideEdge },
  title: { fontSize: 22 * W, fontWeight: '700', color: colors.goldLight },
  text: { marginTop: 8 * W, fontSize: type.body, textAlign: 'center', color: colors.nightSoftWords },
  slogan: { flex: 1, justifyContent: 'center' },
  start: { alignSelf: 'stretch' },
  small: { marginTop: 16 * W, fontSize: type.small, textAlign: 'center', color: colors.nightSoftWords },
});
