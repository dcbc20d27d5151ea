import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, type } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { viewShot } from '../../../platform/viewShot';

/** Takes a picture of its own button. */
export default function DemoVShot() {
  const button = useRef<View>(null);
  const capture = async () => {
    const content = await viewShot.capture(button.current!).then(
      () => '截屏成功',
      () => '截屏失败',
    );
    ui.ask({ type: 1, content, btnString: '确定' });
  };
  return (
    <Screen title="截屏">
      <View style={styles.page}>
        <Tap hitSlop={0} onPress={capture}>
          <View ref={button} style={styles.button}>
            <Text style={styles.text}>截图</Text>
          </View>
        </Tap>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  button: {
    width: 100,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.danger,
  },
  text: { fontSize: type.body, color: colors.white },
});
