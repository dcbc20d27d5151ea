import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Screen } from '../../../components/screen/Screen';
import { W } from '../../../components/theme';
import { buildSettings } from '../../../core/buildSettings';
import { facebook } from '../../../platform/facebook';

const buttons: [text: string, onPress: () => void][] = [
  [
    '分享链接到 Facebook',
    () => void facebook.shareLink(`${buildSettings.makerWeb}/share/test.php`, '假装是个标题').catch(() => {}),
  ],
  ['测试自定义通信事件', () => facebook.logEvent('TestEvent', 0)],
  ['测试标准事件(不带参数)(启动应用)', () => facebook.logEvent('FBSDKAppEventNameActivatedApp', 0)],
  ['测试购买事件', () => facebook.logPurchase(15, 'USD', { param: 'value' })],
];

export default function DemoFBScreen() {
  return (
    <Screen title="FB">
      <View style={styles.page}>
        {buttons.map(([text, onPress]) => (
          <Button key={text} outlined text={text} onPress={onPress} />
        ))}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 16 * W, gap: 16 * W },
});
