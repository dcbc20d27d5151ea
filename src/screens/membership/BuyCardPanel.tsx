import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { userApi } from '../../api/userApi';
import { Backdrop } from '../../components/Backdrop';
import { Button } from '../../components/Button';
import { Waiting } from '../../components/list/Waiting';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, goldShine, row, Style, type, W, wideEdge } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { useLoaded } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { payButton } from '../../services/spending/checking';
import { order } from '../../services/spending/orders';
import { yuan } from '../../services/wallet/amounts';
import { buyCardInApp } from './buyCard';
import { CardCarousel } from './CardCarousel';
import { CardText, showBalance } from './cardTexts';
import { cardsInApp } from './offers';
import { useOffers } from './useOffers';

interface Props {
  /** Closes the panel when it is a popup. Missing in a tab, where the panel stays. */
  close?: () => void;
}

/** The offer of membership cards, shown to non-members wherever something is for members only. */
export default observer(function BuyCardPanel({ close }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const { offers, current, choose, failed, again } = useOffers(cardsInApp);
  const [wechat] = useLoaded(userApi.checkWxRegister);

  const { selfStore } = createStores();
  // Close the panel when the member has been accepted meanwhile: no card is needed any more.
  useChange(selfStore, 'userInfo', () => selfStore.isApproved() && close?.());

  const buy = () => current && buyCardInApp(current, () => close?.());
  const redeem = () => {
    close?.();
    ui.open('AppRouteVipCodeScreen', { inAppRoute: true });
  };

  const { type: card, diamonds = 0 } = current ?? {};
  // In a tab, leave room for the tab bar and the ticker, which cover the bottom.
  const foot = bottom + (close ? 32 * W : 102 * W - Style.Constants.tabsBelow);
  return (
    <View style={styles.panel}>
      {close && <Backdrop name="worldWallBg" />}
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingTop: close ? top + 60 : 0, paddingBottom: foot }}
      >
        <Text role="heading" style={styles.title}>
          {translate('buyCardTitle')}
        </Text>
        <Text style={styles.tip}>
          {current && format(translate('buyCardTip'), { diamond: showBalance(diamonds) })}
          {wechat?.wx_register !== 1 && translate('buyCardTip2')}
        </Text>

        {!offers && <Waiting dark failure={failed} onRetry={again} />}
        {offers && current && (
          <>
            <Text style={styles.unlocks}>{translate('becomeMemberUnLock')}</Text>
            <CardCarousel
              offers={offers}
              current={current}
              onChange={choose}
              width={282}
              gap={4}
              beside={0.5}
            >
              {(offer) => (
                <>
                  <CardText
                    at="top"
                    card={offer.type}
                    label={translate('canGainDiamond').trim()}
                    value={showBalance(offer.diamonds)}
                    diamond
                  />
                  <CardText
                    at="bottom"
                    card={offer.type}
                    label={translate('newValue').trim()}
                    value={yuan(offer.money)}
                  />
                </>
              )}
            </CardCarousel>
            <View style={styles.more}>
              <LocalPicture name={card === 'silver' ? 'buyCardTip2' : 'buyCardTip1'} />
              {card === 'black' && (
                <>
                  <LinearGradient
                    colors={goldShine}
                    start={{ x: 0, y: 0 }}
                    end={{ x: 1, y: 1 }}
                    style={styles.badge}
                  >
                    <Text style={styles.badgeText}>{translate('blackExclusive')}</Text>
                  </LinearGradient>
                  <View style={styles.gift}>
                    <Picture name="goldPackage" size={16 * W} />
                    <Text style={styles.giftText}>{translate('freeGiftPackage')}</Text>
                  </View>
                </>
              )}
            </View>
          </>
        )}

        <View style={styles.buttons}>
          <Button dark {...payButton(order, translate('conductVIPCard'), !current)} onPress={buy} />
          <Button dark outlined text={translate('usePromoCode')} onPress={redeem} />
          {close && (
            <Tap onPress={close} style={styles.later}>
              <Text style={styles.laterText}>{translate('notProcessed')}</Text>
            </Tap>
          )}
        </View>
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { flex: 1 },
  title: { fontSize: 22 * W, fontWeight: '700', textAlign: 'center', color: colors.goldLight },
  tip: {
    marginTop: 10 * W,
    paddingHorizontal: wideEdge,
    fontSize: type.body,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.nightSoftWords,
  },
  unlocks: {
    marginTop: 24 * W,
    marginBottom: 14 * W,
    fontSize: type.small,
    textAlign: 'center',
    color: '#BCA259',
  },
  // The lines about the selected card take as much room for each card, so that the buttons below don't move.
  more: { minHeight: 92 * W, marginTop: 14 * W, alignItems: 'center', gap: 10 * W },
  badge: { borderRadius: 12 * W, paddingHorizontal: 12 * W, paddingVertical: 4 * W },
  badgeText: { fontSize: type.small, fontWeight: '700', color: colors.onGold },
  gift: { ...row, gap: 6 * W, paddingHorizontal: 20 * W },
  giftText: { flexShrink: 1, fontSize: type.small, color: '#D5C99F' },
  buttons: { marginTop: 16 * W, paddingHorizontal: wideEdge, gap: 14 * W },
  later: { alignSelf: 'center', paddingVertical: 8 * W },
  laterText: { fontSize: type.body, color: colors.nightSoftWords },
});
