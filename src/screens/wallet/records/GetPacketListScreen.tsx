import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { ReceivedPacketRecord } from '../../../api/rechargeApi';
import { W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { whenKnown } from '../../../components/whenKnown';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { openHomePage } from '../../../services/user/openHomePage';
import { PacketUtil } from '../../../services/wallet/PacketUtil';
import { timeShowPipe } from '../../../utils/time/calendar';
import { cashOutButton } from './cashOutButton';
import { PacketPicture, RecordList, recordStyles } from './RecordList';
import { useTotals } from './useTotals';

/** The list of red packets that the member has opened. */
export default observer(function GetPacketListScreen() {
  const [totals] = useTotals('receive');
  return (
    <RecordList
      title={translate('receiveHongbaoTitle')}
      right={cashOutButton()}
      total={{ name: translate('myReceived'), sum: totals.packet_ticket }}
      paged={createStores().sentPocketsRequestStore.received}
      Row={Received}
      empty={translate('noReceiveHongbao')}
    />
  );
});

const Received = observer(({ item }: { item: ReceivedPacketRecord }) => (
  <View style={recordStyles.row}>
    <PacketPicture />
    <View style={recordStyles.middle}>
      <Text numberOfLines={2} style={recordStyles.text}>
        {PacketUtil.getPacketTextByType2(item.type).trim()} {whenKnown(item.receive_ticket)}
        {translate('credits')}
      </Text>
      <Text style={recordStyles.small}>{timeShowPipe(item.receive_at)}</Text>
    </View>
    <UserAvatar user={item.user} size={36 * W} onPress={() => openHomePage(item.user.id)} />
  </View>
));
