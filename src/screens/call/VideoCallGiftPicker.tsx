import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../components/Button';
import { DotPager } from '../../components/controls/DotPager';
import { GiftCell, giftCell } from '../../components/GiftCell';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import type { GiftItem } from '../../models/gift';
import { payButton } from '../../services/spending/checking';
import { callGift } from '../../services/spending/gifts';
import { recharge, sendCallGift } from './sendCallGift';

/** The gifts that can be sent during a call. The sheet stays open, so that the member can send several. */
export const VideoCallGiftPicker = observer(() => {
  const { giftStore, videoCallStore } = createStores();
  const { bottom } = useSafeAreaInsets();
  const [chosen, choose] = useState<GiftItem['id']>();
  const selected = giftStore.localGiftList.find(({ id }) => id === chosen); // by id: its price may change
  const [isPrivate, setPrivate] = useState(false);
  const [isSending, setSending] = useState(false);

  useEffect(() => {
    giftStore.getGiftList().catch(() => {}); // if this fails, the last known catalogue is shown
  }, [giftStore]);

  const send = async () => {
    if (!selected) return;
    setSending(true);
    await sendCallGift(selected, isPrivate).finally(() => setSending(false));
  };
  const page = (gifts: GiftItem[]) => (
    <View style={styles.page}>
      {gifts.map((gift) => (
        <GiftCell key={gift.id} gift={gift} selected={gift.id === chosen} onPress={() => choose(gift.id)} />
      ))}
    </View>
  );

  return (
    <View style={styles.whole}>
      <Tap
        label={translate('cancel')}
        hitSlop={0}
        onPress={() => videoCallStore.setGiftWrapVisible(false)}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.sheet, { paddingBottom: bottom + 14 * W }]}>
        <Text role="heading" style={styles.title}>
          {translate('pickGiftTitle')}
        </Text>
        <DotPager
          pages={giftStore.giftList.map(page)}
          color="rgba(255,255,255,0.3)"
          activeColor={colors.nightWords}
          style={styles.pages}
        />
        <View style={styles.row}>
          <Tap
            role="switch"
            aria-checked={isPrivate}
            onPress={() => setPrivate(!isPrivate)}
            style={styles.choice}
          >
            <Picture name={isPrivate ? 'privacyTrue' : 'privacyFalse'} size={16 * W} />
            <Text style={styles.text}>{translate('privateSend')}</Text>
          </Tap>
          <Tap onPress={recharge}>
            <Text style={[styles.text, styles.link]}>{translate('purchase').trim()}</Text>
          </Tap>
          <Button
            dark
            small
            {...payButton(callGift, translate('presentGift'), !selected || isSending)}
            onPress={send}
            style={styles.send}
          />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  whole: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  sheet: {
    paddingTop: 18 * W,
    borderTopLeftRadius: 14 * W,
    borderTopRightRadius: 14 * W,
    backgroundColor: colors.nightCard,
  },
  title: { paddingHorizontal: 16 * W, fontSize: type.body, color: colors.nightWords },
  pages: { minHeight: 2 * giftCell + 74 },
  page: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 14, marginTop: 16 * W },
  row: { ...row, gap: 18 * W, paddingHorizontal: 16 * W },
  choice: { ...row, flex: 1, gap: 6 * W },
  text: { fontSize: type.small, color: colors.nightSoftWords },
  link: { color: colors.goldLight },
  send: { width: 96 * W },
});
