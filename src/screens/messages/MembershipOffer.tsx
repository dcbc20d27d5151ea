import { StyleSheet, Text, View } from 'react-native';
import { viewOf } from '../../components/overlay/views';
import { Screen } from '../../components/screen/Screen';
import { colors, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** In place of a tab that is for members only: the cards with which one becomes a member. */
export function MembershipOffer() {
  const Cards = viewOf('buyCards')?.Component;
  return (
    <Screen header={null} dark backdrop="worldWallBg">
      <View style={styles.offer}>
        {Cards ? <Cards /> : <Text style={styles.text}>{translate('touristConfirmContent1')}</Text>}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  offer: { flex: 1, paddingTop: 60 },
  text: { padding: 32 * W, fontSize: type.body, textAlign: 'center', color: colors.goldLight },
});
