import { useRef } from 'react';
import { Pressable, StyleSheet, Text, type View } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { centred, colors } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { viewCapture } from '../../../platform/viewCapture';

const tell = (content: string) => ui.ask({ type: 1, content, btnString: '确定' });

/** A button that takes a screenshot of itself. */
export default function DemoVShot() {
  const button = useRef<View>(null);
  const capture = () =>
    viewCapture.capture(button.current!, 0.8).then(
      () => tell('截屏成功'),
      () => tell('截屏失败'),
    );
  return (
    <Screen title="截屏">
      <Pressable ref={button} role="button" onPress={capture} style={styles.button}>
        <Text style={styles.text}>截图</Text>
      </Pressable>
    </Screen>
  );
}

const styles = StyleSheet.create({
  button: {
    ...centred,
    width: 100,
    height: 100,
    margin: 'auto',
    backgroundColor: colors.danger,
  },
  text: { color: colors.nightWords },
});
