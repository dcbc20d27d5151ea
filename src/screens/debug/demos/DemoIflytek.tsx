import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { colors, Style, W } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { permissions } from '../../../platform/permissions';
import { speech } from '../../../platform/speech';

async function mayListen(): Promise<boolean> {
  if (!speech.available) ui.toast('请在设置中打开蔓云镇的“语音识别”权限。');
  else if ((await permissions.request('microphone')) === 'refused')
    ui.toast('请在设置中打开蔓云镇的“麦克风”权限。');
  else return true;
  return false;
}

/** Speech to text while the button is held. */
export default function DemoIflytek() {
  const [text, setText] = useState('');
  const [isListening, setListening] = useState(false);
  const isHeld = useRef(false);
  const stop = useRef(() => {});

  const start = async () => {
    isHeld.current = true;
    if (!(await mayListen()) || !isHeld.current) return;
    setListening(true);
    stop.current = speech.listen('zh-CN', setText);
  };
  const end = () => {
    isHeld.current = false;
    stop.current();
    stop.current = () => {};
    setListening(false);
  };
  useEffect(() => () => stop.current(), []);

  return (
    <Screen title="讯飞语音">
      <View style={styles.page}>
        <Text selectable style={styles.text}>
          {text}
        </Text>
        <Pressable
          role="button"
          onPressIn={start}
          onPressOut={end}
          style={[Style.Shared.button, styles.button]}
        >
          <Text>{isListening ? 'Release to stop' : 'Press to record'}</Text>
        </Pressable>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 * W, gap: 16 * W },
  text: { fontSize: 18, color: 'black' },
  button: { borderWidth: 1, borderColor: colors.gold },
});
