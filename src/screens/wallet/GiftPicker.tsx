import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DotPager } from '../../components/controls/DotPager';
import { GiftCell, giftCell } from '../../components/GiftCell';
import { Waiting } from '../../components/list/Waiting';
import type { ViewProps } from '../../components/overlay/views';
import { colors, Style, type, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { GiftItem } from '../../models/gift';

/** The choice of a gift. The next page asks how many of it to send. */
export default observer(function GiftPicker({ receiver_id, isFriend, close }: ViewProps<'giftPicker'>) {
  const { giftStore } = createStores();
  const { bottom } = useSafeAreaInsets();

  const [failed, again] = useLoad(() => giftStore.getGiftList(isFriend), [giftStore, isFriend]);

  const choose = (giftItem: GiftItem) => {
    close();
    ui.open('SendGiftScreen', { giftItem, isFriend, receiver_id });
  };
  const page = (gifts: GiftItem[]) => (
    <View style={styles.page}>
      {gifts.map((gift) => (
        <GiftCell key={gift.id} gift={gift} hasMark onPress={() => choose(gift)} />
      ))}
    </View>
  );

  const { giftList } = giftStore;
  if (!giftList.length)
    return (
      <View style={[styles.panel, styles.empty]}>
        <Waiting tight dark failure={failed} onRetry={again} />
      </View>
    );
  return (
    <View style={[styles.panel, { paddingBottom: bottom }]}>
      <Text role="heading" style={styles.title}>
        {translate(isFriend ? 'chooseAGift' : 'giftsAreRequiredWhenAddingFriend')}
      </Text>
      {!isFriend && <Text style={styles.tip}>{translate('allGiftsAreRefundedIsDeniedOrExpired')}</Text>}
      <DotPager
        pages={giftList.map(page)}
        color={colors.softWords}
        onSeen={(pages) => giftStore.removeNewPageWithIndexArray(pages)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: {
    width: Style.Constants.windowWidth,
    paddingTop: 18 * W,
    borderTopLeftRadius: 14 * W,
    borderTopRightRadius: 14 * W,
    backgroundColor: 'rgba(0,0,0,0.95)',
  },
  /** While the gifts are loading, the sheet is as high as it will be with them. */
  empty: { height: 2 * giftCell + 120 * W },
  title: { paddingHorizontal: 16 * W, textAlign: 'center', fontSize: 16 * W, color: colors.nightWords },
  tip: {
    marginTop: 6 * W,
    paddingHorizontal: 16 * W,
    textAlign: 'center',
    fontSize: type.small,
    color: colors.nightSoftWords,
  },
  page: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20, marginTop: 18 * W },
});
