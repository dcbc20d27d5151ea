import { StyleSheet, View } from 'react-native';
import { Screen } from '../../components/screen/Screen';
import BuyCardPanel from './BuyCardPanel';

/** Shown to non-members in place of a tab that is for members only: the offer of membership cards. */
export const MembershipOffer = () => (
  <Screen header={null} dark backdrop="worldWallBg">
    <View style={styles.offer}>
      <BuyCardPanel />
    </View>
  </Screen>
);

const styles = StyleSheet.create({ offer: { flex: 1, paddingTop: 60 } });
