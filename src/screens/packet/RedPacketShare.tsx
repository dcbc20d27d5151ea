import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withdrawApi } from '../../api/withdrawApi';
import { LoadingLayer } from '../../components/LoadingBox';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, Style, type, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { UserAvatar } from '../../components/user/UserAvatar';
import { getEnvEndPoints } from '../../core/config';
import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { thousands } from '../../i18n/thousands';
import { inChinese, translate } from '../../i18n/translate';
import type { PacketDetailInfo } from '../../models/chat';
import { wechat } from '../../platform/wechat';
import { openHomePage } from '../../services/user/openHomePage';
import { yuan } from '../../services/wallet/amounts';
import { PacketUtil } from '../../services/wallet/PacketUtil';

/** Returns the font size for an amount. It is smaller for long numbers, so that they fit on one line. */
const typeFor = (amount: number) =>
  amount > 1_000_000 ? 32 : amount > 100_000 ? 38 : amount > 10_000 ? 44 : 50;

function pictureOf(packetId: string): string {
  const { appStore, selfStore } = createStores();
  const [api] = getEnvEndPoints(appStore.runtimeEnv);
  const language = inChinese() ? '' : 'language=en&';
  return `${api}/clubs/share_packet?${language}user_id=${selfStore.userInfo?.id}&packet_id=${packetId}`;
}

interface Props {
  packetId: string;
  detail: PacketDetailInfo;
  close: () => void;
}

/** Invites the member to show a large packet on WeChat. */
export const RedPacketShare = observer(({ packetId, detail, close }: Props) => {
  const [loading, setLoading] = useState(false);
  // Hide the spinner when the member is back in the app: WeChat doesn't always report the return.
  useChange(createStores().appStore, 'appState', (state) => state === 'active' && setLoading(false));
  const { sender, current_user_packet_money: amount } = detail;
  const kind = PacketUtil.getSharePacketTextByType(detail.type).trim();

  const share = async () => {
    if (!(await wechat.isInstalled())) return ui.toast(translate('didNotDownloadWeChat'));
    setLoading(true);
    try {
      const card = {
        type: 'imageUrl',
        title: translate('corvidaTitle'),
        description: 'This is description.',
        imageUrl: pictureOf(packetId),
      } as const;
      const shared = await wechat.share(card, 'timeline');
      if (shared === undefined) return;
      ui.toast(
        translate(shared ? 'photoSharingSuccess' : 'photoSharingFailure'),
        shared ? 'success' : 'danger',
      );
      if (shared) withdrawApi.informShareHongbaoSuccessfully().catch(() => {});
    } catch (failure) {
      logError('share packet: ', failure);
      ui.toast(translate('photoSharingFailure'));
    }
    close();
  };

  return (
    <View style={styles.card}>
      <Tap label={translate('close')} onPress={close} style={styles.cross}>
        <Picture name="dismiss_icon" size={14 * W} tint={colors.off} />
      </Tap>
      <UserAvatar
        user={sender}
        size={70 * W}
        onPress={() => {
          close();
          openHomePage(sender.id);
        }}
        style={styles.avatar}
      />
      <Text style={styles.from}>
        {translate('someoneHongbaoEn')}
        {sender.nickname}
        {translate('someoneHongbaoZh')}
      </Text>
      <View style={styles.kind}>
        <Text style={styles.from}>{kind}</Text>
        {inChinese() && <Text style={styles.tag}>{translate('totalAmount')}</Text>}
      </View>
      <Text numberOfLines={1} style={[styles.amount, { fontSize: typeFor(amount) * W }]}>
        {yuan(amount)}
      </Text>
      <Text style={styles.text}>
        {translate('youGot1')}
        {thousands(amount)} {translate('youGot2')}
        <Text style={styles.bold}>{kind}</Text>
        {translate('shareAndShow')}
        <Text style={styles.bold}>{translate('shareAndIncrease')}</Text>
        {translate('shareAndOnly')}
      </Text>
      <Text style={styles.caption}>{translate('shareHongbao')}</Text>
      <Tap onPress={share} style={styles.share}>
        <Picture name="wechatIcon" size={44 * W} />
        <Text style={styles.caption}>{translate('shareTimeline')}</Text>
      </Tap>
      <LoadingLayer loading={loading} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 0.9 * Style.Constants.windowWidth,
    alignItems: 'center',
    padding: 24 * W,
    borderRadius: 14 * W,
    backgroundColor: colors.night,
    overflow: 'hidden',
  },
  cross: { position: 'absolute', zIndex: 1, top: 16 * W, right: 16 * W, padding: 4 * W },
  avatar: { borderWidth: 2, borderColor: colors.gold, borderRadius: 37 * W },
  from: { marginTop: 10 * W, fontSize: type.body, color: colors.goldLight },
  kind: { flexDirection: 'row', alignItems: 'baseline', gap: 6 * W },
  tag: {
    paddingHorizontal: 4 * W,
    borderRadius: 3 * W,
    borderWidth: 1,
    borderColor: colors.gold,
    fontSize: type.tiny,
    color: colors.gold,
  },
  amount: { marginTop: 8 * W, fontWeight: '700', color: colors.goldLight },
  text: {
    marginTop: 12 * W,
    textAlign: 'center',
    fontSize: type.small,
    lineHeight: 20 * W,
    color: colors.nightSoftWords,
  },
  bold: { fontWeight: '700', color: colors.nightWords },
  caption: { marginTop: 14 * W, textAlign: 'center', fontSize: type.small, color: colors.nightSoftWords },
  share: { alignItems: 'center', marginTop: 10 * W },
});
