import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { centred, colors } from '../../components/theme';

/** Stands while the start-up gate decides who may go on, and where to: the launch image, drawn by the app. */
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
