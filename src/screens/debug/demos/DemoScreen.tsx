import { ScrollView, StyleSheet, Text } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, type, W } from '../../../components/theme';
import { ui } from '../../../core/ui';

const demos = [
  ['你画我猜', 'DemoPainting'],
  ['FB', 'DemoFBScreen'],
  ['Permission', 'DemoPermission'],
  ['讯飞语音', 'DemoIflytek'],
  ['翻译', 'DemoTranslate'],
  ['截屏', 'DemoVShot'],
] as const;

export default function DemoScreen() {
  return (
    <Screen title="demo列表">
      <ScrollView style={styles.page}>
        {demos.map(([text, page]) => (
          <Tap key={page} onPress={() => ui.open(page)} style={styles.row}>
            <Text numberOfLines={1} style={styles.text}>
              {text}
            </Text>
          </Tap>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  row: {
    height: 100,
    marginBottom: 1,
    paddingHorizontal: 16 * W,
    justifyContent: 'center',
    backgroundColor: colors.page,
  },
  text: { fontSize: type.body, color: colors.words },
});
