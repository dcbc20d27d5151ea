import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { GoldTextButton } from '../../../components/Button';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { centred, colors, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

/** Shown after the member has applied to a party: explains what is expected of guests. */
export default observer(function PartyApplyJoinConfirmScreen() {
  const screen = useScreen();
  const backToLists = () => screen.close(3); // this page, the form, and the party's page
  return (
    <Screen header={false}>
      <View style={styles.page}>
        <Picture name="iconConfirmGold" size={90 * W} />
        <Text role="heading" style={styles.title}>
          {translate('confirmationParty').trim()}
        </Text>
        <Text style={styles.text}>{translate('makeSureYouCanJoinTheParty')}</Text>
        <GoldTextButton btnText={translate('goBackPartiesList')} pressCallback={backToLists} />
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { ...centred, flex: 1, paddingHorizontal: 28 * W },
  title: { marginTop: 24 * W, fontSize: 22 * W, fontWeight: '700', color: colors.words },
  text: {
    marginTop: 14 * W,
    marginBottom: 36 * W,
    fontSize: 15 * W,
    lineHeight: 23 * W,
    textAlign: 'center',
    color: colors.words,
  },
});
