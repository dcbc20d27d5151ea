import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { withdrawApi } from '../../../api/withdrawApi';
import type { ViewProps } from '../../../components/overlay/views';
import { Tap } from '../../../components/Tap';
import { centred, colors, lineAbove, W } from '../../../components/theme';
import { useLoaded } from '../../../components/useLoad';
import { config } from '../../../core/config';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { inChinese, translate } from '../../../i18n/translate';
import { wechat } from '../../../platform/wechat';

type Task = Awaited<ReturnType<typeof withdrawApi.wxPraiseTask>>;

const cardOf = ({ receive_packet_money, share_url }: Task) => ({
  type: 'news' as const,
  title: translate('shareWxClubTitle'),
  // Only the Chinese text says how much the member has won in a red packet.
  description:
    translate('shareWxClubContent1') +
    (inChinese() ? receive_packet_money : ' ') +
    translate('shareWxClubContent2'),
  webpageUrl: share_url,
  thumbImage: createStores().selfStore.userInfo?.avatar + config.imgSize.userAvatarSize_100_100,
});

/** Asks friends on WeChat for a like, which raises the member's payout rate. */
export default function WechatGroupShareSheet({ close }: ViewProps<'wechatGroupShare'>) {
  const { bottom } = useSafeAreaInsets();
  const [task, , again] = useLoaded(withdrawApi.wxPraiseTask);

  const share = async () => {
    if (!(await wechat.isInstalled())) return ui.toast(translate('didNotDownloadWeChat'));
    if (!task) {
      again();
      return ui.toast(translate('weChatShareUnSuccess'));
    }
    const shared = await wechat.share(cardOf(task), 'chat').catch(() => false);
    if (shared === undefined) return;
    ui.toast(
      translate(shared ? 'weChatShareSuccess' : 'weChatShareUnSuccess'),
      shared ? 'success' : 'danger',
    );
    close();
  };

  return (
    <View style={[styles.sheet, { paddingBottom: bottom }]}>
      <Tap style={styles.row} onPress={share}>
        <Text style={styles.text}>{translate('shareWxClub')}</Text>
      </Tap>
      <Tap style={styles.row} onPress={close}>
        <Text style={[styles.text, styles.bold]}>{translate('shareWxCancel')}</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: 'rgba(255,255,255,0.97)' },
  row: { ...centred, ...lineAbove, height: 56 * W },
  text: { fontSize: 17 * W, color: colors.words },
  bold: { fontWeight: '700' },
});
