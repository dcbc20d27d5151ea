import { useEffect, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { InvitationCardStatus, type OwnedCard } from '../../api/userApi';
import { Picture, type PictureName } from '../../components/Picture';
import { colors, Style, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { openHomePage } from '../../services/user/openHomePage';

const width = 266 * W;
const slot = width + 10;
const resting = 120;
// Phones stop at whole cards by `snapToInterval`, browsers by these.
const snap = { scrollSnapType: 'x mandatory' } as ViewStyle;
const snapCard = { scrollSnapAlign: 'center' } as ViewStyle;

const { Reclaimed, Used, Giveable, SentToPhone } = InvitationCardStatus;
const art: Partial<Record<InvitationCardStatus, PictureName>> = {
  [Reclaimed]: 'blackCardReclaimBg',
  [Used]: 'blackCardUsedBg',
};

/** The membership cards that the member may give away or has given. */
export function InvitationCards({ cards, onCard }: { cards: OwnedCard[]; onCard: (index: number) => void }) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const index = Math.round(nativeEvent.contentOffset.x / slot);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => onCard(index), resting);
  };
  return (
    <ScrollView
      horizontal
      style={[styles.band, snap]}
      contentContainerStyle={{ paddingHorizontal: (Style.Constants.windowWidth - slot) / 2 }}
      showsHorizontalScrollIndicator={false}
      snapToInterval={slot}
      decelerationRate="fast"
      scrollEventThrottle={32}
      onScroll={onScroll}
    >
      {cards.map((card, index) => (
        <View key={card.id ?? `${card.status}${index}`} style={[styles.card, snapCard]}>
          <Picture
            name={art[card.status] ?? 'blackCardSmallBg'}
            width={width}
            height={(width * 185) / 285}
            style={StyleSheet.absoluteFill}
          />
          <Words card={card} />
        </View>
      ))}
    </ScrollView>
  );
}

function Words({ card }: { card: OwnedCard }) {
  const { status, user_id, nickname, mobile = '' } = card;
  if (status === Used)
    return (
      <>
        <UserAvatar
          user={{ id: user_id ?? '' }}
          size={50}
          style={styles.ring}
          onPress={() => openHomePage(user_id)}
        />
        <Text numberOfLines={1} style={[styles.title, styles.used]}>
          {nickname}
        </Text>
        <Text style={[styles.text, styles.used]}>{translate('vipBlackHadUsed')}</Text>
      </>
    );
  if (status === SentToPhone)
    return (
      <>
        <Text style={styles.title}>{format(translate('vipBlackPhone'), { phone: mobile })}</Text>
        <Text style={styles.text}>{translate('vipBlackPhoneReceive')}</Text>
      </>
    );
  if (status === Giveable)
    return (
      <>
        <Text style={styles.title}>{translate('vipBlackGiveFriendTop')}</Text>
        <Text style={styles.text}>{translate('vipBlackGiveFriendVip')}</Text>
      </>
    );
  return status === Reclaimed ? (
    <Text style={[styles.title, styles.reclaimed]}>{translate('vipBlackHadReclaim')}</Text>
  ) : null;
}

const styles = StyleSheet.create({
  band: { width: Style.Constants.windowWidth, flexGrow: 0, marginTop: 44 },
  card: {
    width,
    height: (width * 185) / 285,
    marginHorizontal: 5,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6 * W,
    paddingHorizontal: 12 * W,
    paddingBottom: 22 * W,
  },
  ring: { borderRadius: 26, borderWidth: 1, borderColor: colors.goldLight },
  title: { fontSize: 17 * W, fontWeight: '700', textAlign: 'center', color: colors.goldLight },
  text: { fontSize: type.small, color: colors.goldLight },
  used: { color: colors.nightWords },
  reclaimed: { color: colors.onGold },
});
