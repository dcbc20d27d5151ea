import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../components/Button';
import { LocalPicture, Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { PageScroll } from '../../components/screen/TickerRoom';
import { colors, goldShine, sideways, type, W, wideEdge } from '../../components/theme';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { underLoading } from '../../services/overlay/underLoading';
import { yuan } from '../../services/wallet/amounts';
import { cardPictures } from './CardCarousel';
import { CardText, showBalance } from './cardTexts';
import { VipCardTypeEnum } from './redeemCode';

/** The grades whose card has a picture. Other cards are plain gold. */
const pictured = {
  [VipCardTypeEnum.silver]: { card: 'silver', tip: 'realPhotoAndVideo' },
  [VipCardTypeEnum.gold]: { card: 'gold', tip: 'noPhotosRequired' },
  [VipCardTypeEnum.black]: { card: 'black', tip: 'noPhotosRequired' },
} as const;

/** The membership card that a code has activated. */
export default observer(function ActivateCodeScreen({ route }: PageProps<'ActivateCodeScreen'>) {
  const { grade, mask_money_cost, mask_diamond_receive } = route.params.cardData;
  const { card, tip } = pictured[grade as keyof typeof pictured] ?? {};
  const insets = useSafeAreaInsets();
  // A failure needs no handling here: the app reports it, and the button can be pressed again.
  const next = () => underLoading(() => PageChooseUtils.choosePageByCheckStatus().catch(() => {}));

  return (
    <Screen title={translate('membershipActivated')} header={null} dark backdrop="vipCodeBg">
      <PageScroll
        contentContainerStyle={[
          styles.page,
          { paddingTop: insets.top + 64 * W, paddingBottom: insets.bottom + 24 * W },
        ]}
      >
        <LocalPicture name="vipCodeTitle" />
        <View style={styles.card}>
          {card ? (
            <Picture name={cardPictures[card]} width={319 * W} />
          ) : (
            <LinearGradient colors={goldShine} {...sideways} style={styles.plain} />
          )}
          <CardText at="top" card={card} label={translate('newValue').trim()} value={yuan(mask_money_cost)} />
          <CardText
            at="bottom"
            card={card}
            label={translate('newBalance')}
            value={showBalance(mask_diamond_receive)}
            diamond
          />
        </View>
        <Button
          dark
          text={translate(grade === VipCardTypeEnum.silver ? 'rightNow' : 'prefectInfo')}
          onPress={next}
        />
        {tip && <Text style={styles.tip}>{translate(tip)}</Text>}
      </PageScroll>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingHorizontal: wideEdge },
  card: {
    minHeight: 200 * W,
    marginTop: 40 * W,
    marginBottom: 48 * W,
  },
  plain: { ...StyleSheet.absoluteFill, borderRadius: 12 * W },
  tip: { marginTop: 16 * W, fontSize: type.small, textAlign: 'center', color: colors.nightSoftWords },
});
