import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { RemotePicture } from '../../../../components/RemotePicture';
import { Tap } from '../../../../components/Tap';
import { colors, hairline, Style, type, W } from '../../../../components/theme';
import { config } from '../../../../core/config';
import { FileCacheType, isYes } from '../../../../core/enums';
import { format } from '../../../../i18n/format';
import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import type { Payload } from '../../../../models/payload';
import { OverlayUtil } from '../../../../services/overlay/OverlayUtil';
import { reservedTime } from '../../../../utils/time/ownTime';
import { ChatBubble } from '../ChatBubble';
import { ChatItemFrame } from '../ChatItemFrame';
import { Holdable } from '../Holdable';
import { bubbleText } from '../styles';
import type { CardProps, Cards } from './item';

/** The banner of a merchant, with the merchant's name, which is a picture as well. */
const Merchant = ({ banner, theme }: Payload) => {
  const height = 31 * W;
  const width = (height * theme?.file_width) / theme?.file_height || undefined;
  return (
    <>
      <RemotePicture
        uri={banner?.file_url}
        thumb={config.imgSize.worldWallImgScaleSize}
        cacheType={FileCacheType.Common}
        style={styles.banner}
      />
      {theme?.file_url && (
        <RemotePicture
          uri={theme.file_url}
          cacheType={FileCacheType.Common}
          contentFit="contain"
          style={[styles.theme, { height, width: width ?? '100%' }]}
        />
      )}
    </>
  );
};

const Row = ({ label, lines, value }: { label: TextKey; lines?: number; value?: string }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{translate(label)}</Text>
    <Text numberOfLines={lines} style={styles.value}>
      {value}
    </Text>
  </View>
);

/** The card of a reserved table. The receiver can create a party there and invite others. */
const ReservedTable = observer(({ data, chatMsg, position, on }: CardProps) => {
  const isGuest = position === 'left';
  const start = isGuest && on.gotoCreateParty ? () => on.gotoCreateParty?.(chatMsg) : undefined;
  const content = (
    <>
      <Merchant {...data} />
      <Text style={styles.tip}>{translate('hasReceiveYouOrderContent')}</Text>
      <View style={styles.shortLine} />
      <Row label="youNikeName" lines={1} value={data.nickname} />
      <Row label="reserveTimeTitle" value={reservedTime(Number(data.reserve_time) * 1000)} />
      <Row label="reserveNumTitle" lines={1} value={`${data.num ?? ''}${inChinese() ? '位' : ''}`} />
      {data.address ? <Row label="partyAddress" value={data.address} /> : null}
      <View style={styles.line} />
      {isGuest && <Text style={styles.action}>{translate('useThisAddressSendParty')}</Text>}
    </>
  );
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      {start ? (
        <Tap rest={1000} onPress={start} style={styles.card}>
          {content}
        </Tap>
      ) : (
        <View style={styles.card}>{content}</View>
      )}
    </ChatItemFrame>
  );
});

/** A text message from the reservation assistant. */
const AssistantText = observer(({ data, chatMsg, on }: CardProps) =>
  data.text ? (
    <ChatItemFrame position="left" chatMsg={chatMsg} on={on}>
      <Holdable onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}>
        <ChatBubble position="left">
          <Text style={[bubbleText.text, bubbleText.left]}>{data.text}</Text>
        </ChatBubble>
      </Holdable>
    </ChatItemFrame>
  ) : null,
);

const payRest = ({ merchant_name, money, total, reserve_id }: Payload) =>
  OverlayUtil.payFinalMoney(merchant_name, Number(money), Number(total), {
    lifestyle_merchant_reserve_id: reserve_id,
  });

/** The texts about the balance of a reservation by `is_tail`: 0 while it is due, 1 once it is paid. */
const bills: Record<number, { tip: TextKey; button: TextKey; isDue?: boolean } | undefined> = {
  0: { tip: 'lifestyleRemainRemind', button: 'payFinal', isDue: true },
  1: { tip: 'lifestyleRemainFinish', button: 'payFull' },
};

/** The balance due of a reservation. The service replaces the message when it is paid or cancelled. */
const RestToPay = observer(({ data, chatMsg, position, on }: CardProps) => {
  const isCancelled = isYes(data.is_cancel);
  const bill = data.is_tail == null ? undefined : bills[Number(data.is_tail)];
  const filled = (key: TextKey) => format(translate(key), { money: data.money ?? '' });
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      <View style={[styles.card, isCancelled && styles.cancelled]}>
        <Merchant {...data} />
        {!isCancelled && bill && <Text style={styles.tip}>{filled(bill.tip)}</Text>}
        {isCancelled ? (
          <Text style={[styles.button, styles.done]}>{translate('lifestyleCancel')}</Text>
        ) : bill?.isDue ? (
          <Tap rest={1000} onPress={() => payRest(data)} style={styles.wide}>
            <Text style={[styles.button, styles.due]}>{filled(bill.button)}</Text>
          </Tap>
        ) : (
          bill && <Text style={[styles.button, styles.done]}>{filled(bill.button)}</Text>
        )}
      </View>
    </ChatItemFrame>
  );
});

export const orderCards = {
  [Notice.PrivateSendOrderParty]: ReservedTable,
  [Notice.PrivateSendOrderTip]: AssistantText,
  [Notice.PrivateLifestyleRemainOrder]: RestToPay,
} satisfies Cards;

const line = { borderTopWidth: hairline, borderTopColor: colors.line };

const styles = StyleSheet.create({
  card: {
    width: Math.min(240 * W, 0.7 * Style.Constants.windowWidth),
    paddingTop: 12,
    alignItems: 'center',
    borderWidth: hairline,
    borderColor: colors.line,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: colors.page,
  },
  cancelled: { opacity: 0.5 },
  banner: { width: 216 * W, height: 117 * W },
  theme: { marginTop: 6, marginBottom: 8, maxWidth: 216 * W, backgroundColor: 'transparent' },
  tip: {
    alignSelf: 'stretch',
    marginHorizontal: 12,
    marginBottom: 10,
    fontSize: type.fine,
    lineHeight: 17 * W,
    color: '#5C5C5C',
  },
  shortLine: { ...line, width: 216 * W, marginBottom: 10 },
  line: { ...line, alignSelf: 'stretch', marginTop: 16 },
  row: {
    alignSelf: 'stretch',
    marginHorizontal: 12,
    marginBottom: 4 * W,
    flexDirection: 'row',
    columnGap: 11,
  },
  label: { minWidth: 56 * W, fontSize: 14 * W, lineHeight: 20 * W, color: colors.softWords },
  value: { flex: 1, maxWidth: 149 * W, fontSize: 14 * W, lineHeight: 20 * W, color: colors.words },
  action: { marginVertical: 17 * W, fontSize: 13 * W, fontWeight: '700', color: colors.goldInk },
  wide: { alignSelf: 'stretch' },
  button: {
    alignSelf: 'stretch',
    height: 48 * W,
    lineHeight: 48 * W,
    borderTopWidth: hairline,
    borderColor: colors.line,
    fontSize: 13 * W,
    textAlign: 'center',
  },
  due: { fontWeight: '700', color: colors.goldInk },
  done: { color: colors.softWords },
});
