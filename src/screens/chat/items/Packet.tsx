import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { colors, hairline, row, type, W } from '../../../components/theme';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import {
  type ChatContentType,
  ChatType,
  PacketChatStatus,
  PackType,
  SocketStatus,
} from '../../../models/chat/enums';
import { PacketUtil } from '../../../services/wallet/PacketUtil';
import { ChatItemFrame } from '../message/ChatItemFrame';
import { Holdable } from '../message/Holdable';
import type { ItemProps } from '../message/item';

/** The texts of red packets that can't be opened any more. */
const over: Partial<Record<PacketChatStatus, TextKey>> = {
  [PacketChatStatus.Receive]: 'packetReceive',
  [PacketChatStatus.Expire]: 'packetExpire',
  [PacketChatStatus.Snatched]: 'packetSnatched',
  [PacketChatStatus.Opened]: 'packetOpened',
  [PacketChatStatus.ExpireAndReturned]: 'packetExpireAndReturned',
};

export const PacketMessageItem = observer(({ chatMsg, position, on }: ItemProps<ChatContentType.Packet>) => {
  const { content, type, socketStatus } = chatMsg;
  const { packetType, packetTitle, packetTip } = PacketUtil.getPacketChatItemInfoByContent(content);
  const state = over[content.status!];
  const inWorld = type === ChatType.World;
  const ink = state ? styles.onPale : styles.onShining;
  const isTaken = inWorld && socketStatus === SocketStatus.Delete;
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on} canResend={false}>
      <Holdable
        onPress={() => on.openPacket?.(chatMsg)}
        onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}
        style={[styles.card, inWorld && styles.inWorld]}
      >
        <View style={styles.band}>
          <LinearGradient
            colors={[colors.goldLight, colors.goldDark]}
            locations={[0, 0.6]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0.4 }}
            style={[StyleSheet.absoluteFill, state && styles.over]}
          />
          <View style={[styles.icon, state && styles.over]}>
            <Picture name={state ? 'redPacketOpen' : 'matchPacketIcon'} height={58 * W} />
          </View>
          <View style={styles.words}>
            <Text
              numberOfLines={1}
              style={[styles.title, content.type === PackType.Match && styles.money, ink]}
            >
              {isTaken ? translate('bestWishes') : packetTitle}
            </Text>
            <Text numberOfLines={1} style={[styles.tip, ink]}>
              {state ? translate(state) : packetTip}
            </Text>
          </View>
        </View>
        <View style={styles.foot}>
          <Text style={styles.kind}>{packetType.trim()}</Text>
        </View>
      </Holdable>
    </ChatItemFrame>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 240 * W,
    overflow: 'hidden',
    borderRadius: 2,
    borderWidth: hairline,
    borderColor: colors.line,
    backgroundColor: colors.page,
    boxShadow: '0 1px 3px rgba(0,0,0,0.12)',
  },
  inWorld: { borderColor: '#858585' },
  // Fades the card of a red packet that can't be opened any more, except its text.
  over: { opacity: 0.5 },
  onPale: { color: colors.onGold },
  onShining: {
    color: colors.nightWords,
    textShadowColor: colors.onGold,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 2,
  },
  band: {
    ...row,
    height: 70 * W,
    paddingHorizontal: 8 * W,
    columnGap: 8 * W,
  },
  icon: { width: 52 * W, alignItems: 'center' },
  words: { flex: 1, rowGap: 4 * W },
  title: { fontSize: 15 * W, lineHeight: 20 * W, fontWeight: '700' },
  money: { fontSize: 20 * W, lineHeight: 24 * W },
  tip: { fontSize: type.fine },
  foot: { paddingLeft: 12 * W, paddingVertical: 4 * W },
  kind: { fontSize: type.tiny, fontWeight: '300', color: colors.softWords },
});
