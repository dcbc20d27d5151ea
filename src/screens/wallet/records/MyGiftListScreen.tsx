import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { GiftRecord } from '../../../api/rechargeApi';
import { RemotePicture } from '../../../components/RemotePicture';
import { W } from '../../../components/theme';
import { VipShortBadge } from '../../../components/user/Tags';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { config } from '../../../core/config';
import { createStores } from '../../../core/registry';
import type { PageProps } from '../../../core/ui';
import { thousands } from '../../../i18n/thousands';
import { translate } from '../../../i18n/translate';
import { openHomePage } from '../../../services/user/openHomePage';
import { shortName } from '../../../utils/text/text';
import { timeShowPipe } from '../../../utils/time/calendar';
import { cashOutButton } from './cashOutButton';
import { RecordList, recordStyles } from './RecordList';
import { useTotals } from './useTotals';

/** The states of gifts that were returned unopened. */
const returned = [-1, -2];

/** The list of gifts that the member has sent, or received. */
export default observer(function MyGiftListScreen({ route }: PageProps<'MyGiftListScreen'>) {
  const { type } = route.params;
  const { lists } = createStores().sentGiftsRequestStore;
  const [totals] = useTotals(type);
  return type === 'send' ? (
    <RecordList
      title={translate('sentGiftsTitle')}
      total={{ name: translate('mySendGift'), sum: totals.gift_diamond }}
      paged={lists.send}
      Row={Sent}
      empty={translate('noSendGifts')}
    />
  ) : (
    <RecordList
      title={translate('receiveGiftsTitle')}
      right={cashOutButton()}
      total={{ name: translate('myReceiveGift'), sum: totals.gift_ticket }}
      paged={lists.receive}
      Row={Received}
      empty={translate('noReceiveGifts')}
    />
  );
});

const Gift = ({ record, children }: { record: GiftRecord; children: React.ReactNode }) => {
  const { user, gift, created_at } = record;
  return (
    <View style={recordStyles.row}>
      <UserAvatar
        user={{ ...user, id: user.user_id }}
        size={36 * W}
        onPress={() => openHomePage(user.user_id)}
      />
      <View style={recordStyles.middle}>
        {children}
        <Text style={recordStyles.small}>{timeShowPipe(created_at)}</Text>
      </View>
      <RemotePicture uri={gift.image} thumb={config.imgSize.giftThumbSize_130_130} style={styles.gift} />
      <Text style={recordStyles.text}>x {gift.number}</Text>
    </View>
  );
};

const Sent = observer(({ item }: { item: GiftRecord }) => (
  <Gift record={item}>
    <View style={recordStyles.line}>
      <Text style={recordStyles.text}>{shortName(item.user.nickname)}</Text>
      <VipShortBadge vip={item.user.vip} />
    </View>
    {returned.includes(item.status) && (
      <Text style={recordStyles.small}>{translate('expiredAndHasBack')}</Text>
    )}
  </Gift>
));

const Received = observer(({ item }: { item: GiftRecord }) => (
  <Gift record={item}>
    <Text style={recordStyles.text}>
      {translate('newValuesOne')}
      {thousands(item.gift.number * item.gift.value)}
      {translate('lowerCredits')}
    </Text>
  </Gift>
));

const styles = StyleSheet.create({
  gift: { width: 44 * W, height: 44 * W, backgroundColor: 'transparent' },
});
