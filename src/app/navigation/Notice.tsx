import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { Picture } from '../../components/Picture';
import { centred, colors, type, W } from '../../components/theme';

/** Shown in place of a page that can't be shown: one sentence, and a button if something can be done. */
export const Notice = ({ text, button, onPress }: { text: string; button?: string; onPress: () => void }) => (
  <View style={styles.page}>
    <Picture name="login_title" width={140 * W} />
    <Text role="alert" style={styles.text}>
      {text}
    </Text>
    {button && <Button dark outlined text={button} onPress={onPress} />}
  </View>
);

const styles = StyleSheet.create({
  page: { ...centred, flex: 1, gap: 24 * W, padding: 32 * W, backgroundColor: colors.night },
  text: { fontSize: type.body, lineHeight: 22 * W, textAlign: 'center', color: colors.nightSoftWords },
});
