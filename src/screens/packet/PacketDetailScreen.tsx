import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PagedListView } from '../../components/list/PagedListView';
import { PageWide } from '../../components/PageWide';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, edge, row, Style, type, W } from '../../components/theme';
import { useOnOpen } from '../../components/useOnOpen';
import { PersonRow } from '../../components/user/PersonRow';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { Flag } from '../../core/enums';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { PacketDetailInfo, PacketReceiver } from '../../models/chat';
import { chatService } from '../../services/chat/chatService';
import { openHomePage } from '../../services/user/openHomePage';
import { yuan } from '../../services/wallet/amounts';
import { PacketUtil } from '../../services/wallet/PacketUtil';
import { PagedList } from '../../stores/paging/PagedList';
import { oneLine } from '../../utils/text/text';
import { chatTimeShowPipe } from '../../utils/time/calendar';
import { worthSharing } from './limits';
import { RedPacketShare } from './RedPacketShare';

const { windowWidth } = Style.Constants;
const exactYuan = (amount: number) => yuan(amount.toFixed(2));

interface Receivers {
  list: PacketReceiver[];
  total: number;
}

/**
 * Returns the list of those who took a share of a packet, in the service's order. Its first page is already
 * loaded.
 */
function receiversOf(packetId: string, first: PacketDetailInfo): PagedList<PacketReceiver, Receivers> {
  const total = first.has_receive_num;
  const paged: PagedList<PacketReceiver, Receivers> = new PagedList({
    limit: 20,
    async load({ first: isFirst, pos, limit }) {
      const page = isFirst
        ? first
        : await chatService.getPacketDetail(packetId, pos, limit, paged.list.at(-1)?.id);
      return { list: page.list, total };
    },
  });
  return paged;
}

export default observer(function PacketDetailScreen({ route }: PageProps<'PacketDetail'>) {
  const { packetId, packetDetail, redPacketShareFlag } = route.params;
  const receivers = useMemo(() => receiversOf(packetId, packetDetail), [packetId, packetDetail]);
  const screen = useScreen();
  const mayShare =
    packetDetail.total_money >= worthSharing && packetDetail.current_user_packet_status === Flag.yes;

  const share = () =>
    screen.open((close) => <RedPacketShare packetId={packetId} detail={packetDetail} close={close} />, {
      kind: 'pop',
      backdrop: 0.6,
    });
  useOnOpen(() => {
    if (redPacketShareFlag) share();
  });

  return (
    <Screen
      title={translate('corvidaRedPacket')}
      right={mayShare ? { icon: 'more', label: translate('shareTimeline'), onPress: share } : null}
    >
      <PagedListView
        loads
        paged={receivers}
        pull={false}
        Row={Receiver}
        keyOf={({ id }) => id}
        ListHeaderComponent={<Packet detail={packetDetail} />}
        footerTexts={{ noMoreData: '' }}
      />
    </Screen>
  );
});

/** The sender and message of a packet, and the signed-in member's share. */
const Packet = observer(({ detail }: { detail: PacketDetailInfo }) => {
  const { text, memo } = PacketUtil.getPacketDetailTextAndOther(detail);
  const {
    sender,
    adventure_game: game,
    total_num: total,
    has_receive_num: taken,
    total_money: money,
  } = detail;
  const has = detail.current_user_packet_status === Flag.yes;
  const donated = detail.game_draw_percentage ?? 0;
  const summary =
    taken === total
      ? `${total}${translate('getAllRedPacket2')}${yuan(money)}`
      : `${translate('getRedPacket')}${taken}/${total}，${translate('redPacketTotal')}${yuan(money)}`;
  return (
    <View style={styles.header}>
      <View style={styles.arc}>
        <PageWide>
          <Picture name="packet_detail_header" width={windowWidth} style={styles.lowerEnd} />
        </PageWide>
      </View>
      <UserAvatar user={sender} size={70 * W} onPress={() => openHomePage(sender.id)} style={styles.sender} />
      <Text style={styles.kind}>{text.trim()}</Text>
      {!!memo && <Text style={styles.memo}>{memo}</Text>}
      {game && (
        <View style={styles.game}>
          <Picture name="leftQuote" />
          <Text style={styles.task}>{oneLine(game.content)}</Text>
          <Picture name="rightQuote" />
        </View>
      )}
      {has && <Text style={styles.share}>{exactYuan(detail.current_user_packet_money)}</Text>}
      {has && donated > 0 && (
        <Text style={styles.memo}>
          {donated}%{translate('prizePool')}
        </Text>
      )}
      {has && !donated && (
        <Tap onPress={() => ui.open('GetPayScreen')}>
          <Text style={styles.link}>{translate('redPacketTransferredToAccount')}</Text>
        </Tap>
      )}
      <Text style={styles.summary}>{taken > total ? '' : summary}</Text>
    </View>
  );
});

const tops: Record<number, number> = { 1: 3, 2: 2, 3: 1 };

const Receiver = observer(({ item }: { item: PacketReceiver }) => {
  const ranked = tops[item.ranking ?? 0] ?? 0;
  const stars = ranked || (item.biggest ? 1 : 0);
  return (
    <PersonRow
      user={item}
      tags={<VipShortBadge vip={item.vip} />}
      end={
        <View style={styles.got}>
          <Text style={styles.money}>{exactYuan(item.receive_money)}</Text>
          <View style={styles.line}>
            {Array.from({ length: stars }, (_, star) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: all stars are alike
              <Picture key={star} name="redPacketTopIcon" />
            ))}
            {!ranked && item.biggest && <Text style={styles.lucky}>{translate('luckiest')}</Text>}
          </View>
        </View>
      }
    >
      <Text style={styles.time}>{chatTimeShowPipe(item.receive_at)}</Text>
    </PersonRow>
  );
});

const styles = StyleSheet.create({
  header: { alignItems: 'center', borderBottomWidth: 8, borderBottomColor: colors.card },
  arc: { width: '100%', height: (windowWidth * 48) / 372, overflow: 'hidden' },
  /** The lower end of the picture is round. */
  lowerEnd: { position: 'absolute', bottom: 0 },
  sender: { marginTop: -16 * W, borderWidth: 2, borderColor: colors.gold, borderRadius: 37 * W },
  kind: { marginTop: 10 * W, fontSize: 17 * W, fontWeight: '700', color: colors.words },
  memo: {
    marginTop: 6 * W,
    paddingHorizontal: edge,
    textAlign: 'center',
    fontSize: type.body,
    color: colors.softWords,
  },
  game: { flexDirection: 'row', gap: 8 * W, marginTop: 12 * W, paddingHorizontal: edge },
  task: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: type.body,
    lineHeight: 22 * W,
    color: colors.words,
  },
  share: { marginTop: 14 * W, fontSize: 36 * W, fontWeight: '700', color: colors.goldInk },
  link: { marginTop: 6 * W, fontSize: type.small, color: colors.goldInk },
  summary: {
    alignSelf: 'flex-start',
    marginTop: 20 * W,
    paddingHorizontal: 16 * W,
    paddingBottom: 10 * W,
    fontSize: type.small,
    color: colors.softWords,
  },
  line: { ...row, gap: 4 * W },
  time: { fontSize: type.tiny, color: colors.softWords },
  got: { alignItems: 'flex-end', gap: 4 * W },
  money: { fontSize: type.body, fontWeight: '600', color: colors.words },
  lucky: { fontSize: type.tiny, color: colors.goldInk },
});
