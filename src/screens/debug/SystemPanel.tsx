import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { colors, touch, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { injected } from '../../platform/inject';
import { dialogStyles } from './dialogStyles';

/** How long the simulated background phase lasts, in milliseconds. */
const absence = 3000;

/** Simulates what only phones do: push notifications, and putting the app into the background. */
export function SystemPanel() {
  const [kind, setKind] = useState('6');
  const [content, setContent] = useState('{}');
  const system = injected();
  if (!system) return null;

  const send = (way: 'push' | 'pushArrives') => () => {
    try {
      system[way]({ quillfen_type: Number(kind), quillfen_content: JSON.parse(content) });
    } catch {
      ui.toast('推送内容不是JSON');
    }
  };
  const leave = () => {
    system.appState('background');
    setTimeout(() => system.appState('active'), absence);
  };

  return (
    <View style={styles.panel}>
      <Text style={styles.title}>模拟系统</Text>
      <View style={styles.line}>
        <Field
          aria-label="推送类型"
          inputMode="numeric"
          value={kind}
          onChangeText={setKind}
          style={[dialogStyles.input, styles.kind]}
        />
        <Field
          aria-label="推送内容"
          autoCapitalize="none"
          autoCorrect={false}
          value={content}
          onChangeText={setContent}
          style={[dialogStyles.input, styles.content]}
        />
      </View>
      <View style={styles.line}>
        <Button outlined text="点击推送" onPress={send('push')} style={styles.button} />
        <Button outlined text="收到推送" onPress={send('pushArrives')} style={styles.button} />
        <Button outlined text="离开3秒" onPress={leave} style={styles.button} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10 * W, paddingHorizontal: 16 * W, paddingBottom: 24 * W },
  title: { fontSize: type.body, color: colors.words },
  line: { flexDirection: 'row', gap: 10 * W },
  kind: { width: 64 * W },
  content: { flex: 1, minWidth: 0 },
  button: { flex: 1, minHeight: touch },
});
