import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { overlay } from '../../components/overlay/layer';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { colors, goldShine, lineAbove, row, type, W } from '../../components/theme';
import { config } from '../../core/config';
import { isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { hasCoupon, type LifestyleMerchant } from '../../models/lifestyle';
import { measure } from '../../platform/window';
import { LifestyleDetailLayer } from './LifestyleDetailLayer';
import { logoSize } from './logoSize';

/** A card shows how many members have reserved, or want to go, only from these numbers on. */
const worthTelling = { reserved: 5, wanted: 10 };

function actionOf({ info, coupon }: LifestyleMerchant): string {
  if (hasCoupon(info, coupon)) return format(translate('couponItemText'), { num: coupon?.length });
  return translate(isYes(info.is_buy) ? 'payNow' : 'reserveNow');
}

/** A merchant's card in the list. When it is touched, it expands to the merchant's page. */
export const LifestyleMerchantCard = observer(({ item }: { item: LifestyleMerchant }) => {
  const card = useRef<View>(null);
  const { lifestyleListStore: store } = createStores();
  const { banner, theme, privilege, reserve_num: reserved, collected_num: wanted, info } = item;

  const open = () =>
    measure(card.current, (x, y, width, height) => {
      if (store.isOpenLayer) return;
      const close = () => overlay.hide(key, 'lifestyle');
      const layer = <LifestyleDetailLayer id={item.id} from={{ x, y, width, height }} close={close} />;
      const key = overlay.show(layer, 'lifestyle');
    });

  return (
    <View style={styles.row}>
      <Tap label={info.name} onPress={open}>
        <View ref={card} collapsable={false} style={styles.card}>
          <RemotePicture
            uri={banner.file_url}
            thumb={config.imgSize.lifestyleImgScaleSize}
            style={styles.picture}
          />
          {!!item.type && (
            <LinearGradient colors={goldShine} style={styles.tag}>
              <Text style={styles.tagText}>{item.type}</Text>
            </LinearGradient>
          )}
          <View style={styles.line}>
            <RemotePicture uri={theme.file_url} contentFit="contain" style={logoSize(theme, 37 * W)} />
            <Text style={styles.action}>{actionOf(item)}</Text>
            <Picture name="arrow_right_grey_icon" />
          </View>
          <Text numberOfLines={1} style={styles.name}>
            {info.name}
          </Text>
          {privilege.length > 0 && (
            <Text style={styles.perk}>{[translate('perksForMembers'), ...privilege].join(' ')}</Text>
          )}
          {(reserved >= worthTelling.reserved || wanted >= worthTelling.wanted) && (
            <View style={styles.counts}>
              {reserved >= worthTelling.reserved && (
                <Count number={reserved} text={translate('timesReserved')} />
              )}
              {wanted >= worthTelling.wanted && <Count number={wanted} text={translate('wantToGo')} />}
            </View>
          )}
        </View>
      </Tap>
    </View>
  );
});

const Count = ({ number, text }: { number: number; text: string }) => (
  <Text style={styles.count}>
    <Text style={styles.number}>{number}</Text> {text}
  </Text>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', paddingTop: 6 * W, paddingBottom: 12 * W },
  card: {
    width: 335 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.page,
    boxShadow: '0 2px 14px rgba(0,0,0,0.12)',
    overflow: 'hidden',
  },
  picture: { width: '100%', height: 200 * W },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: 12 * W,
    paddingVertical: 5 * W,
    borderBottomRightRadius: 12 * W,
  },
  tagText: { fontSize: type.small, fontWeight: '600', color: colors.onGold },
  line: { ...row, gap: 6 * W, padding: 14 * W, paddingBottom: 8 * W },
  action: { flex: 1, textAlign: 'right', fontSize: type.small, color: colors.words },
  name: {
    paddingHorizontal: 14 * W,
    paddingBottom: 6 * W,
    fontSize: 17 * W,
    fontWeight: '700',
    color: colors.words,
  },
  perk: { paddingHorizontal: 14 * W, paddingBottom: 12 * W, fontSize: type.small, color: colors.goldInk },
  counts: {
    ...lineAbove,
    flexDirection: 'row',
    gap: 18 * W,
    marginHorizontal: 14 * W,
    paddingVertical: 10 * W,
  },
  count: { fontSize: type.small, color: colors.softWords },
  number: { fontSize: 17 * W, fontWeight: '600', color: colors.words },
});
