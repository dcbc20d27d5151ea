import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { SentPacketRecord } from '../../../api/rechargeApi';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PackType } from '../../../models/chat';
import { yuan } from '../../../services/wallet/amounts';
import { PacketDetail } from '../../../services/wallet/PacketDetail';
import { PacketUtil } from '../../../services/wallet/PacketUtil';
import { timeShowPipe } from '../../../utils/time/calendar';
import { PacketPicture, RecordList, recordStyles } from './RecordList';
import { useTotals } from './useTotals';

/** The list of red packets that the member has sent. */
export default observer(function MyPacketListScreen() {
  const [{ packet_money: sum }] = useTotals('send');
  return (
    <RecordList
      title={translate('sentHongbaoTitle')}
      total={{ name: translate('sentsTitle'), sum: sum === undefined ? undefined : yuan(sum) }}
      paged={createStores().sentPocketsRequestStore.sent}
      Row={Sent}
      empty={translate('noSendHongbao')}
    />
  );
});

function openPacket({ id, type, questionnaire_id: questionnaireId }: SentPacketRecord): void {
  if (type !== PackType.Match || !questionnaireId) {
    PacketDetail.navigate(id);
    return;
  }
  ui.open('WorldQuestionResultScreen', { questionnaireId });
}

const Sent = observer(({ item }: { item: SentPacketRecord }) => {
  const { receive_num: taken, total_num: all } = item;
  return (
    <Tap onPress={() => openPacket(item)} style={recordStyles.row}>
      <PacketPicture />
      <View style={recordStyles.middle}>
        <Text numberOfLines={2} style={recordStyles.text}>
          {PacketUtil.getPacketTextByType2(item.type).trim()} {yuan(item.total_money)}
        </Text>
        <Text style={recordStyles.small}>
          {taken === all ? translate('openedInTotal') : `${translate('opened')}${taken}/${all}`}
        </Text>
      </View>
      <Text style={recordStyles.small}>{timeShowPipe(item.send_time)}</Text>
      <Picture name="icon_grey_right" />
    </Tap>
  );
});
