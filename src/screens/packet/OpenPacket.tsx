import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ViewProps } from '../../components/overlay/views';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { useOnOpen } from '../../components/useOnOpen';
import { UserAvatar } from '../../components/user/UserAvatar';
import { useUser } from '../../components/user/useUser';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat';
import { underLoading } from '../../services/overlay/underLoading';
import { PacketUtil, packetTime } from '../../services/wallet/PacketUtil';
import { preload } from '../routes';
import { showResult } from './showResult';
import { type Ended, takePacket } from './takePacket';

/** The texts on a game's packet, by the number of players who have to do the task. */
const penalties: Record<number, TextKey | undefined> = {
  2: 'adventureGameNeedMission2',
  3: 'adventureGameNeedMission3',
};

/** Returns the notes below the button that opens a packet. Only some types of packets have notes. */
function notesOf({ type: kind, extraInfo, redPacketExpireTime }: ViewProps<'openPacket'>): string[] {
  if (kind === PackType.Recharge)
    return [
      format(translate('expireInTime'), { time: packetTime(redPacketExpireTime) }),
      translate('theHongbaoNoDiamond1'),
    ];
  if (kind !== PackType.Adventure) return [];
  return [translate(penalties[Number(extraInfo?.punish_num ?? 1)] ?? 'adventureGameNeedMission')];
}

/** A red packet that can be opened, or that is empty or expired. */
export default observer(function OpenPacket(props: ViewProps<'openPacket'>) {
  const { close, ...packet } = props;
  const [ended, setEnded] = useState<Ended | undefined>(
    packet.hasReceivedOver ? 'empty' : packet.hasOutTime ? 'expired' : undefined,
  );
  const sender = useUser({ id: packet.senderId });
  useOnOpen(() => void preload('PacketDetail')); // the envelope then turns into the page without a delay

  const open = () =>
    underLoading(async () => {
      const now = await takePacket(props, close);
      if (now) setEnded(now);
    }, '');
  const { packetTypeText, packetText } = PacketUtil.getReceivePacketTypeAndText(packet);
  const [title, text] = {
    empty: [translate('redPacketFinished'), ''],
    expired: [
      translate('redPacketExpired'),
      PacketUtil.getRedPacketModalExpiredText(packet.type!, packet.redPacketExpireTime),
    ],
    open: [packetTypeText, packetText],
  }[ended ?? 'open'];

  return (
    <View style={styles.card}>
      <Picture name="packet_modal_bg" style={StyleSheet.absoluteFill} width={300 * W} height={400 * W} />
      <Tap label={translate('close')} onPress={close} style={styles.cross}>
        <Picture name="dismiss_icon" size={14 * W} tint={colors.goldLight} />
      </Tap>
      <UserAvatar user={{ id: packet.senderId }} size={50 * W} style={styles.avatar} />
      <Text numberOfLines={1} style={styles.name}>
        {sender?.nickname}
      </Text>
      <Text role="heading" style={styles.title}>
        {title?.trim()}
      </Text>
      <Text numberOfLines={3} style={styles.text}>
        {text}
      </Text>
      <View style={styles.foot}>
        {ended ? (
          <Tap onPress={() => showResult(packet)}>
            <Text style={styles.link}>
              {translate(packet.type === PackType.Match ? 'worldQuestionHongbaoDetails' : 'viewDetails')}
            </Text>
          </Tap>
        ) : (
          <>
            <Tap label={translate('tapToOpen')} onPress={open}>
              <LocalPicture name="packet_open_icon" />
            </Tap>
            {notesOf(props).map((note) => (
              <Text key={note} style={styles.note}>
                {note}
              </Text>
            ))}
          </>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 300 * W,
    height: 400 * W,
    alignItems: 'center',
    paddingHorizontal: 24 * W,
    borderRadius: 16 * W,
    overflow: 'hidden',
    backgroundColor: colors.danger, // the envelope's red, while a browser still loads its picture
  },
  cross: { position: 'absolute', zIndex: 1, top: 16 * W, left: 16 * W, padding: 4 * W },
  avatar: { marginTop: 44 * W, borderWidth: 1, borderColor: colors.gold, borderRadius: 26 * W },
  name: { marginTop: 8 * W, fontSize: type.small, color: colors.goldLight },
  title: {
    marginTop: 14 * W,
    textAlign: 'center',
    fontSize: 20 * W,
    fontWeight: '700',
    color: colors.goldLight,
  },
  text: { marginTop: 6 * W, textAlign: 'center', fontSize: type.body, color: colors.nightWords },
  foot: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 24 * W, gap: 8 * W },
  link: { fontSize: type.body, color: colors.goldLight },
  note: { textAlign: 'center', fontSize: type.tiny, color: colors.nightWords },
});
