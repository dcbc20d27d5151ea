import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { InvitationCardStatus, type OwnedCard } from '../../api/userApi';
import { Picture, type PictureName } from '../../components/Picture';
import { colors, type, W } from '../../components/theme';
import { snapCard, usePages } from '../../components/usePages';
import { UserAvatar } from '../../components/user/UserAvatar';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { openHomePage } from '../../services/user/openHomePage';

const width = 266 * W;
const slot = width + 10;

const { Reclaimed, Used, Giveable, SentToPhone } = InvitationCardStatus;
const art: Partial<Record<InvitationCardStatus, PictureName>> = {
  [Reclaimed]: 'blackCardReclaimBg',
  [Used]: 'blackCardUsedBg',
};

/** The membership cards that the member may give away or has given. */
export function InvitationCards({ cards, onCard }: { cards: OwnedCard[]; onCard: (index: number) => void }) {
  const { scroller } = usePages(0, onCard, { width: slot });
  return (
    <ScrollView {...scroller} style={[scroller.style, styles.band]}>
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
  band: { marginTop: 44 },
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
