import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DotPager } from '../../components/controls/DotPager';
import type { ViewProps } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { colors, Style, type, W } from '../../components/theme';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import type { GiftItem } from '../../models/gift';

const cell = Style.Constants.windowWidth / 4;

/** Which gift it shall be. How many, and the rest, comes on the next page. */
export default observer(function GiftPicker({
  receiver_id,
  isFriend,
  callback,
  close,
}: ViewProps<'giftPicker'>) {
  const { giftStore } = createStores();
  const { bottom } = useSafeAreaInsets();

  useEffect(() => {
    giftStore.getGiftList(isFriend).catch(() => {});
  }, [giftStore, isFriend]);

  const choose = (giftItem: GiftItem) => {
    callback('dismiss');
    close();
    ui.open('SendGiftScreen', { giftItem, isFriend, receiver_id }, 'SendGiftScreen');
  };
  const page = (gifts: GiftItem[]) => (
    <View style={styles.page}>
      {gifts.map((gift) => (
        <Gift key={gift.id} gift={gift} onPress={() => choose(gift)} />
      ))}
    </View>
  );

  const { giftList } = giftStore;
  if (!giftList.length) return <View style={[styles.panel, styles.empty]} />;
  return (
    <View style={[styles.panel, { paddingBottom: bottom }]}>
      <Text role="heading" style={styles.title}>
        {translate(isFriend ? 'chooseAGift' : 'giftsAreRequiredWhenAddingFriend')}
      </Text>
      {!isFriend && <Text style={styles.tip}>{translate('allGiftsAreRefundedIsDeniedOrExpired')}</Text>}
      <DotPager
        pages={giftList.map(page)}
        color={colors.grey}
        onSeen={(pages) => giftStore.removeNewPageWithIndexArray(pages)}
      />
    </View>
  );
});

const Gift = ({ gift, onPress }: { gift: GiftItem; onPress: () => void }) => (
  <Tap
    hitSlop={0}
    label={`${inChinese() ? gift.name : gift.name_en}, ${gift.value}`}
    onPress={onPress}
    style={styles.gift}
  >
    <View>
      <RemotePicture uri={gift.image} thumb={config.imgSize.userAvatarSize_138_138} style={styles.picture} />
      {gift.isNew && <Text style={styles.fresh}>New</Text>}
    </View>
    <View style={styles.price}>
      <Text style={styles.value}>{gift.value}</Text>
      <Picture name="icon_diamonds" size={11 * W} />
    </View>
  </Tap>
);

const styles = StyleSheet.create({
  panel: {
    width: Style.Constants.windowWidth,
    paddingTop: 18 * W,
    borderTopLeftRadius: 14 * W,
    borderTopRightRadius: 14 * W,
    backgroundColor: 'rgba(0,0,0,0.95)',
  },
  empty: { height: 2 * cell + 120 * W },
  title: { paddingHorizontal: 16 * W, textAlign: 'center', fontSize: 16 * W, color: colors.white },
  tip: {
    marginTop: 6 * W,
    paddingHorizontal: 16 * W,
    textAlign: 'center',
    fontSize: type.small,
    color: colors.greyLight,
  },
  page: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20, marginTop: 18 * W },
  gift: { width: cell, height: cell, alignItems: 'center', justifyContent: 'space-between' },
  picture: { width: 65, height: 65, backgroundColor: 'transparent' },
  fresh: {
    position: 'absolute',
    top: -3,
    right: -10,
    paddingHorizontal: 6 * W,
    borderRadius: 9 * W,
    overflow: 'hidden',
    fontSize: 10 * W,
    lineHeight: 16 * W,
    color: colors.white,
    backgroundColor: colors.danger,
  },
  price: { flexDirection: 'row', alignItems: 'center', gap: 4 * W },
  value: { fontSize: type.small, color: colors.silver },
});
