import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { type ReceivedPacketRecord, rechargeApi } from '../../../api/rechargeApi';
import { W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { openHomePage } from '../../../services/user/openHomePage';
import { PacketUtil } from '../../../utils/PacketUtil';
import { timeShowPipe } from '../../../utils/time/calendar';
import { PacketPicture, RecordList, recordStyles } from './RecordList';
import { takeOut } from './takeOut';

/** Red packets opened. */
export default observer(function GetPacketListScreen() {
  const { received } = createStores().sentPocketsRequestStore;
  const [sum, setSum] = useState<number>();
  useEffect(() => {
    received.load();
    rechargeApi.getSendReceiveGiftTotal('receive').then(
      ({ packet_ticket }) => setSum(packet_ticket),
      () => {}, // it stays unknown
    );
  }, [received]);
  return (
    <RecordList
      title={translate('receiveHongbaoTitle')}
      right={takeOut()}
      total={{ name: translate('myReceived'), sum }}
      paged={received}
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
        {PacketUtil.getPacketTextByType2(item.type).trim()} {item.receive_ticket}
        {translate('credits')}
      </Text>
      <Text style={recordStyles.small}>{timeShowPipe(item.receive_at)}</Text>
    </View>
    <UserAvatar user={item.user} size={36 * W} onPress={() => openHomePage(item.user.id)} />
  </View>
));
