import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../../components/Backdrop';
import type { ViewProps } from '../../../components/overlay/views';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { centred, colors, H, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { isolated } from '../../../i18n/isolated';
import { inChinese, translate } from '../../../i18n/translate';
import { BlackCardShareUtils } from '../../../services/share/BlackCardShareUtils';

/** Milliseconds for which the popup confirms that the card was sent. */
const read = 2000;

/** Offers the member a membership card to give to a friend. */
export default observer(function BlackCardSharePopup({ close }: ViewProps<'blackCard'>) {
  const { userInfo } = createStores().selfStore;
  const { top, bottom } = useSafeAreaInsets();
  const give = () =>
    BlackCardShareUtils.prepareShare(async (result) => {
      if (result !== 1) return;
      const sent = ui.show('successCard', { text: translate('blackCardHadSent'), dark: true });
      setTimeout(sent.close, read);
      await sent;
      close();
    });

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <Backdrop name="worldWallBg" />
      <Tap label={translate('cancel')} style={styles.close} onPress={close}>
        <Picture name="close_gray" size={18 * W} />
      </Tap>
      <View style={styles.body}>
        {userInfo && (
          <Text numberOfLines={1} style={styles.title}>
            {translate('blackCardTitle') + isolated(userInfo.nickname)}
          </Text>
        )}
        <Text style={styles.message}>
          {inChinese()
            ? '您获得了一张价值'
            : "You've received a Black Card. You can \nuse it to invite a friend to Corvida.\nValue: "}
          <Text style={styles.bold}>{inChinese() ? '￥10000' : '¥10,000'}</Text>
          {inChinese() && '的黑卡,\n您可以赠送给好友兑换蔓云镇会员'}
        </Text>
        <Picture name="blackCardBg" width={314 * W} height={195 * W} />
      </View>
      <Tap label={translate('vipBlackGiveFriend')} rest={1000} style={styles.give} onPress={give}>
        <LinearGradient colors={[colors.goldLight, colors.goldDark]} style={StyleSheet.absoluteFill} />
        <Text style={styles.giveText}>{translate('vipBlackGiveFriend')}</Text>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.night },
  close: { alignSelf: 'flex-end', padding: 16 * W },
  body: { width: 314 * W, marginTop: 40 * H },
  title: { fontSize: 26 * W, fontWeight: '700', color: colors.goldLight },
  message: {
    marginTop: 14 * W,
    marginBottom: 40 * H,
    fontSize: 16 * W,
    lineHeight: 22 * W,
    color: colors.goldLight,
  },
  bold: { fontWeight: '700' },
  give: {
    ...centred,
    width: 286 * W,
    height: 48 * W,
    marginTop: 90 * H,
    borderRadius: 4 * W,
    overflow: 'hidden',
  },
  giveText: { fontSize: 17 * W, fontWeight: '600', color: '#2A1E00' },
});
