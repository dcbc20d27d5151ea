import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Button } from '../../components/Button';
import { Heading } from '../../components/Heading';
import { Picture } from '../../components/Picture';
import { Group, Row, SwitchRow } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { whenKnown } from '../../components/whenKnown';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { fileCache } from '../../services/file/fileCache';
import { confirm } from '../../services/overlay/dialogOf';
import { underLoading } from '../../services/overlay/underLoading';
import { hyphenateService } from '../../services/support/hyphenateService';
import { UserUtil } from '../../services/user/UserUtil';
import { copyOfficialAccount } from '../../services/wechat/copyOfficialAccount';
import { logout } from './logout';
import { changeAddress, changeInvisible } from './privacy';
import { untilOffline } from './untilOffline';

/** A member's settings. */
export default observer(function SetInfoScreen() {
  const { selfStore, appStore, bubbleStore } = createStores();
  const screen = useScreen();
  const [cacheSize, setCacheSize] = useState<number>();

  useEffect(() => {
    bubbleStore.clickSetInfo();
    fileCache.getCacheSize().then(setCacheSize, () => {});
  }, [bubbleStore]);
  useChange(appStore, 'isNetConnect', (connected) => {
    if (!connected && screen.isFront()) ui.toast(translate('networkUnconnected'), 'meanwhile');
  });

  const clearCache = async () => {
    if (
      !(await confirm('clearCache', 'sureClearCache', 'clear', 'cancel', {
        modal: true,
        until: untilOffline(),
      }))
    )
      return;
    const isHere = pageInFront();
    const clearing = await underLoading(() => fileCache.clearAllCache()).catch(() => undefined);
    if (!clearing?.total) return;
    if (isHere()) await ui.show('cacheProgress', { cacheId: clearing.id, totalCount: clearing.total });
    setCacheSize(await fileCache.getCacheSize().catch(() => 0));
  };

  const leads = (text: TextKey, onPress: () => void, value?: string) => (
    <Group>
      <Row text={translate(text)} value={value} onPress={onPress} />
    </Group>
  );

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Heading text={translate('settings')} />
        <Group>
          <SwitchRow
            text={translate('setInvisable')}
            value={selfStore.userFlagInvisible === -1}
            onAsk={changeInvisible}
          />
          <SwitchRow
            text={translate('setAddress')}
            value={UserUtil.getUserAddressIsHide(selfStore.userInfo)}
            onAsk={changeAddress}
          />
          <Row
            text={translate(selfStore.userFlagPassword ? 'resetPassword' : 'setPassWord')}
            onPress={() => ui.open('ResetPasswordScreen')}
          />
        </Group>
        {leads('contactUs', () => hyphenateService.present())}
        {leads('changeLanguage', () => ui.open('SwitchLanguageScreen'))}
        {leads('aboutCorvida', () => ui.open('AboutCorvidaScreen'), `V${config.version}`)}
        {leads('accountSettings', () => ui.open('AccountSettingScreen'))}
        <Group>
          <Row
            text={translate('clearCache')}
            value={whenKnown(cacheSize, fileCache.getFormatSize)}
            arrow={false}
            onPress={clearCache}
          />
        </Group>
        <Button outlined text={translate('logout')} onPress={logout} style={styles.logout} />
        <Text style={styles.follow}>{translate('followUs')}</Text>
        <Tap
          style={styles.account}
          onPress={() =>
            copyOfficialAccount('followWechatOfficialAccountsTitle', 'followWechatOfficialAccountsContent', {
              until: untilOffline(),
            })
          }
        >
          <Picture name="wechatIcon" />
          <Text style={styles.accountText}>{translate('officialAccounts')}</Text>
        </Tap>
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  logout: { marginHorizontal: 16 * W, marginTop: 12 * W },
  follow: { marginTop: 28 * W, textAlign: 'center', fontSize: type.small, color: colors.softWords },
  account: { alignSelf: 'center', alignItems: 'center', marginTop: 12 * W, padding: 8 * W },
  accountText: { marginTop: 6 * W, fontSize: type.small, color: colors.words },
});
