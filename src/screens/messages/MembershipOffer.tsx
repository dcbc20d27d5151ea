import { StyleSheet, Text, View } from 'react-native';
import { viewOf } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { colors, Style, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

const { windowWidth, windowHeight } = Style.Constants;

/** In place of a tab that is for members only: the cards with which one becomes a member. */
export function MembershipOffer() {
  const Cards = viewOf('buyCards')?.Component;
  return (
    <Screen header={null} dark>
      <Picture
        name="worldWallBg"
        width={windowWidth}
        height={windowHeight}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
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
