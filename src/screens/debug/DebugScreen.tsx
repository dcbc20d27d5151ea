import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { colors, lineBelow, Style, type, W } from '../../components/theme';
import {
  canSwitchCustomEnv,
  config,
  getCustomizedEndPoint,
  getEnvDesp,
  setCustomizedEndPoint,
} from '../../core/config';
import { debugRecorder } from '../../core/debugRecorder';
import { RuntimeEnv } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { clipboard } from '../../platform/clipboard';
import { device } from '../../platform/device';
import { logout } from '../settings/logout';
import './CustomEndpointDialog';
import './EnvSwitchDialog';
import { underLoading } from '../../services/overlay/underLoading';
import { mockClubChat, mockPrivateChat } from './mockChats';
import { SystemPanel } from './SystemPanel';

const facts = device.facts();

/** Returns the store from which the app was installed, which is known for Android packages only. */
function useChannel(): string {
  const [channel, setChannel] = useState('');
  useEffect(() => {
    if (facts.platform === 'android') device.installChannel().then(setChannel, () => {});
  }, []);
  return channel;
}

async function copy(value: string): Promise<void> {
  await clipboard.write(value);
  ui.toast('已复制值到剪贴板', 'success');
}

/** Saves the addresses of the custom environment, which are used once that environment is chosen. */
function setHost(): void {
  const { php, socket, web } = getCustomizedEndPoint();
  const dialog = ui.show('customEndpoint', {
    phpAddress: php,
    socketAddress: socket,
    webAddress: web,
    async callback(result) {
      dialog.close();
      if (result.type === 'cancel') return;
      const { phpAddress, socketAddress, webAddress } = result.data;
      const isSaved = await setCustomizedEndPoint(phpAddress, socketAddress, webAddress).catch(() => false);
      if (isSaved) ui.toast('设置成功', 'success');
      else ui.toast('设置失败');
    },
  });
}

/** The developers' page: values of this build, logs, and switches of the environment. */
export default observer(function DebugScreen() {
  const { appStore, userStore, selfStore } = createStores();
  const channel = useChannel();

  const switchEnv = () => {
    const dialog = ui.show('envSwitch', {
      buttonCallback(choice) {
        dialog.close();
        if (choice === 'cancel') return;
        if (choice === RuntimeEnv.custom && !canSwitchCustomEnv()) return ui.toast('请先配置自定义环境');
        underLoading(() => appStore.switchRuntimeEnv(choice), '正在切换');
      },
    });
  };

  const generate = async (content: string, work: () => Promise<unknown>) => {
    const dialog = { type: 2, title: '确认', content, btnString: '确认', cancelString: '取消', modal: true };
    if ((await ui.ask(dialog)).type !== 'confirm') return;
    await underLoading(async () => {
      await work();
    }, '正在生成');
  };

  const values: [label: string, value: string | undefined][] = [
    ['bundleId', facts.bundleId],
    ['二进制版本', facts.bundleVersion],
    ['内容版本', config.version],
    ['环境', getEnvDesp(appStore.runtimeEnv)],
    ['socket版本号', appStore.socketVersion],
    ['手机型号', facts.manufacturer],
    ['用户id', userStore.userInfo?.id],
    ['IDFA', selfStore.idfa],
  ];
  if (facts.platform === 'android') values.push(['渠道', channel]);

  const buttons: [text: string, onPress: () => void][] = [
    ['网络请求', () => ui.open('FetchHistoryScreen')],
    ['socket请求', () => ui.open('SocketHistoryScreen')],
    ['推送记录', () => ui.open('PushHistoryScreen')],
    ['更新记录', () => ui.open('UpdateDetailScreen')],
    ['socket连接', () => ui.open('SocketConnDetailScreen')],
    ['切换环境', switchEnv],
    ['自定义环境设置', setHost],
    ['生成私聊', () => generate('是否生成模拟私聊消息各10条', () => mockPrivateChat(10))],
    ['生成俱乐部聊天', () => generate('是否生成模拟俱乐部聊天消息各1000条', () => mockClubChat(1000))],
    ['demo', () => ui.open('DemoScreen')],
    ['登出', logout],
  ];

  return (
    <Screen title="调试页面" right={{ text: '清空所有', onPress: () => debugRecorder.clearAll() }}>
      <ScrollView>
        {values.map(([label, value = '']) => (
          <Tap key={label} onLongPress={() => copy(value)} style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
          </Tap>
        ))}
        <View style={styles.buttons}>
          {buttons.map(([text, onPress]) => (
            <Button key={text} outlined text={text} onPress={onPress} style={styles.button} />
          ))}
        </View>
        <SystemPanel />
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  row: { ...Style.Shared.item, ...lineBelow, minHeight: 44 * W, gap: 16 * W },
  label: { fontSize: type.body, color: colors.words },
  value: { flex: 1, fontSize: type.small, textAlign: 'right', color: colors.softWords },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 * W, padding: 16 * W },
  button: { width: 107 * W, minHeight: 52 * W },
});
