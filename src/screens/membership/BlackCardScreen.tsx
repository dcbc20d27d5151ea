import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../components/Button';
import { LoadingLayer } from '../../components/LoadingBox';
import { Waiting } from '../../components/list/Waiting';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { centred, colors, hairline, lineAbove, row, Style, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import { PayTypeEnum } from '../../models/purchase';
import { dialogOf } from '../../services/overlay/dialogOf';
import { payButton } from '../../services/spending/checking';
import { order } from '../../services/spending/orders';
import { hyphenateService } from '../../services/support/hyphenateService';
import { yuan } from '../../services/wallet/amounts';
import { logout } from '../settings/logout';
import { badges, inEnglish, privilegesOf, services } from './benefits';
import { buyCardToRegister } from './buyCard';
import { CardCarousel, cardNames } from './CardCarousel';
import { showBalance } from './cardTexts';
import { type CardType, cardsToRegister, type VipCardOffer } from './offers';
import { useOffers } from './useOffers';

/** Opens customer service, which sells the black card. */
async function reserveBlackCard(): Promise<void> {
  const { type } = await ui.ask({
    ...dialogOf('memberSendTitle', 'memberSendContent', 'contactUs'),
    withoutCloseBtn: true,
  });
  if (type === 'confirm') hyphenateService.present();
}

/** The choice of a membership card during a man's registration. */
export default observer(function BlackCardScreen() {
  const { bottom } = useSafeAreaInsets();
  const screen = useScreen();
  const { offers, current, choose, failed, again } = useOffers(cardsToRegister);

  const next = async () => {
    if (!current) return;
    if (current.payType === PayTypeEnum.blackCard) await reserveBlackCard();
    else await buyCardToRegister(current, screen.isFront);
  };

  return (
    <Screen left={null} right={{ text: translate('logout'), onPress: logout }}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: 32 * W }}>
        <Text role="heading" style={styles.title}>
          {translate('applyMember')}
        </Text>
        {failed && <Waiting failure={failed} onRetry={again} />}
        {offers && current && (
          <CardCarousel
            offers={offers}
            current={current}
            onChange={choose}
            width={305}
            gap={6}
            beside={0.8}
          />
        )}
        {current && <Benefits offer={current} />}
      </ScrollView>
      <View style={[styles.bar, { paddingBottom: bottom + 12 * W }]}>
        <Button {...payButton(order, translate('conductVIPCard'), !current)} onPress={next} />
      </View>
      <LoadingLayer loading={!offers && !failed} />
    </Screen>
  );
});

function Benefits({ offer }: { offer: VipCardOffer }) {
  const { type: card, money, diamonds } = offer;
  const isChinese = inChinese();
  return (
    <>
      <View style={styles.badge}>
        <View style={styles.line} />
        <Picture name={badges[card]} style={styles.onLine} />
      </View>
      <Text style={styles.tip}>
        {translate('memberTip')}
        <Text style={styles.bold}>{translate('memberFreeShare')}</Text>
      </Text>
      {!isChinese && (
        <Text style={styles.english}>
          <Text style={styles.bold}>
            {translate(cardNames[card])}: {yuan(money)}, with {showBalance(diamonds)} diamonds.
          </Text>{' '}
          {inEnglish.services[card]}
        </Text>
      )}
      <Services card={card} />
      <View style={styles.heading}>
        <View style={styles.dash} />
        <Text role="heading" style={styles.headingText}>
          {translate('vipOnly')}
        </Text>
        <View style={styles.dash} />
      </View>
      {!isChinese && <Text style={styles.english}>{inEnglish.privilegesOf(card)}</Text>}
      <Privileges card={card} />
    </>
  );
}

const Services = ({ card }: { card: CardType }) => (
  <View style={styles.services}>
    {services[card].map(([picture, value]) => (
      <View key={picture}>
        <Picture name={picture} width={tile} />
        <Text style={styles.value}>{value}</Text>
      </View>
    ))}
  </View>
);

const Privileges = ({ card }: { card: CardType }) => (
  <View style={styles.privileges}>
    {privilegesOf(card).map(([picture, name, more]) => (
      <View key={picture} style={styles.privilege}>
        <Picture name={picture} size={44 * W} />
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.more}>{more}</Text>
      </View>
    ))}
  </View>
);

const side = 20 * W;
const tile = (Style.Constants.windowWidth - 2 * side - 12 * W) / 2;

const styles = StyleSheet.create({
  title: {
    marginBottom: 20 * W,
    paddingHorizontal: side,
    fontSize: 22 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.words,
  },
  badge: { ...centred, marginTop: 20 * W },
  line: {
    position: 'absolute',
    left: side,
    right: side,
    borderTopWidth: hairline,
    borderTopColor: colors.off,
  },
  onLine: { backgroundColor: colors.page }, // hides the line behind the transparent badge
  tip: { marginVertical: 16 * W, fontSize: type.body, textAlign: 'center', color: colors.words },
  bold: { fontWeight: '700' },
  english: {
    marginBottom: 16 * W,
    paddingHorizontal: side,
    fontSize: type.small,
    lineHeight: 19 * W,
    color: colors.words,
  },
  services: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 12 * W,
    paddingHorizontal: side,
  },
  value: {
    position: 'absolute',
    top: 8 * W,
    left: 10 * W,
    fontSize: type.tiny,
    fontWeight: '600',
    color: colors.goldLight,
  },
  heading: { ...row, marginTop: 32 * W, marginBottom: 20 * W, justifyContent: 'center', gap: 12 * W },
  dash: { width: 28 * W, height: 1, backgroundColor: colors.gold },
  headingText: { fontSize: type.title, fontWeight: '700', color: colors.words },
  privileges: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 24 * W, paddingHorizontal: 8 * W },
  privilege: { width: `${100 / 3}%`, alignItems: 'center' },
  name: { marginTop: 8 * W, fontSize: type.small, fontWeight: '600', color: colors.words },
  more: { marginTop: 3 * W, fontSize: type.tiny, color: colors.softWords },
  bar: { ...lineAbove, paddingTop: 12 * W, paddingHorizontal: side, backgroundColor: colors.page },
});
