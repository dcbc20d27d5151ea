import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Screen } from '../../../components/screen/Screen';
import { W } from '../../../components/theme';
import { settings } from '../../../core/settings';
import { ui } from '../../../core/ui';
import { facebook } from '../../../platform/facebook';

const calls: [text: string, call: () => unknown][] = [
  [
    '分享链接到 Facebook',
    () => facebook.share(`${settings.testWeb}/share/test.php`, '假装是个标题').catch(() => {}),
  ],
  ['测试自定义通信事件', () => facebook.logEvent('TestEvent', 0)],
  ['测试标准事件(不带参数)(启动应用)', () => facebook.logEvent('FBSDKAppEventNameActivatedApp', 0)],
  ['测试购买事件', () => facebook.logPurchase(15, 'USD', { param: 'value' })],
];

export default function DemoFBScreen() {
  return (
    <Screen title="FB">
      <View style={styles.page}>
        {calls.map(([text, call]) => (
          <Button
            key={text}
            outlined
            text={text}
            onPress={() => (facebook.available ? call() : ui.toast('这个版本没有 Facebook 模块'))}
          />
        ))}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 16 * W, gap: 16 * W, justifyContent: 'center' },
});
