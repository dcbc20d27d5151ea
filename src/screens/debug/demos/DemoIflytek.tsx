import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { colors, type, W } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { permissions } from '../../../platform/permissions';
import { speech } from '../../../platform/speech';

/** Writes down what is said while the button is held. */
export default function DemoIflytek() {
  const [text, setText] = useState('');
  const [isHeld, setIsHeld] = useState(false);
  const held = useRef(false);
  const stop = useRef<() => void>(undefined);

  const start = async () => {
    if (!speech.available) return ui.toast('这台设备不能识别语音');
    held.current = true;
    if ((await permissions.request('microphone')) !== 'granted')
      return ui.toast('请在设置中打开蔓云镇的“麦克风”权限。');
    if (!held.current) return; // let go while the question was open
    setIsHeld(true);
    stop.current = speech.listen(setText);
  };
  const end = () => {
    held.current = false;
    setIsHeld(false);
    stop.current?.();
    stop.current = undefined;
  };
  useEffect(() => () => stop.current?.(), []);

  return (
    <Screen title="讯飞语音">
      <View style={styles.page}>
        <Text style={styles.heard}>{text}</Text>
        <Pressable role="button" onPressIn={start} onPressOut={end} style={styles.button}>
          <Text style={styles.text}>{isHeld ? 'Release to stop' : 'Press to record'}</Text>
        </Pressable>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 * W, gap: 16 * W },
  heard: { fontSize: 18, color: colors.ink },
  button: { padding: 16 * W, alignItems: 'center', backgroundColor: colors.gold },
  text: { fontSize: type.body, color: colors.ink },
});
