import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { centred, colors } from '../../components/theme';

/** The launch image, shown while the app checks at start-up whether it may run and which page to open. */
export default function ForceUpdate() {
  return (
    <View role="status" style={styles.page}>
      <Picture name="login_title" width={200} label="Corvida" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...centred, flex: 1, backgroundColor: colors.night },
});
