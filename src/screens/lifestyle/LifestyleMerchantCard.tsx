import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { overlay } from '../../components/overlay/layer';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { colors, goldShine, type, W } from '../../components/theme';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { hasCoupon, isSet, type LifestyleMerchant } from '../../models/lifestyle';
import { LifestyleDetailLayer } from './LifestyleDetailLayer';

/** Fewer than these say little. */
const worthTelling = { reserved: 5, wanted: 10 };

function actionOf({ info, coupon }: LifestyleMerchant): string {
  if (hasCoupon(info, coupon)) return format(translate('couponItemText'), { num: coupon?.length });
  return translate(isSet(info.is_buy) ? 'payNow' : 'reserveNow');
}

/** A place in the list. Touched, it grows over the page. */
export const LifestyleMerchantCard = observer(({ item }: { item: LifestyleMerchant }) => {
  const card = useRef<View>(null);
  const { banner, privilege, reserve_num: reserved, collected_num: wanted, info } = item;

  const open = () =>
    card.current?.measureInWindow((x, y, width, height) => {
      createStores().lifestyleListStore.openLayer(item.id);
      overlay.open(
        (close) => <LifestyleDetailLayer id={item.id} from={{ x, y, width, height }} close={close} />,
        {
          kind: 'pop',
          fill: true,
          animated: false,
          label: info.name,
        },
      );
    });

  return (
    <View style={styles.row}>
      <Tap hitSlop={0} label={info.name} onPress={open}>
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
            <Text numberOfLines={1} style={styles.name}>
              {info.name}
            </Text>
            <Text style={styles.action}>{actionOf(item)}</Text>
            <Picture name="arrow_right_grey_icon" />
          </View>
          {privilege.length > 0 && <Text style={styles.perk}>蔓云镇会员 {privilege.join(' ')}</Text>}
          {(reserved >= worthTelling.reserved || wanted >= worthTelling.wanted) && (
            <View style={styles.counts}>
              {reserved >= worthTelling.reserved && <Text style={styles.count}>{reserved} 已预订</Text>}
              {wanted >= worthTelling.wanted && <Text style={styles.count}>{wanted} 人想去</Text>}
            </View>
          )}
        </View>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: 'center', paddingTop: 6 * W, paddingBottom: 12 * W },
  card: {
    width: 335 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.white,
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
  tagText: { fontSize: type.small, fontWeight: '600', color: colors.night },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 * W, padding: 14 * W, paddingBottom: 8 * W },
  name: { flex: 1, fontSize: 17 * W, fontWeight: '700', color: colors.ink },
  action: { fontSize: type.small, color: colors.inkSoft },
  perk: { paddingHorizontal: 14 * W, paddingBottom: 12 * W, fontSize: type.small, color: colors.goldInk },
  counts: {
    flexDirection: 'row',
    gap: 18 * W,
    marginHorizontal: 14 * W,
    paddingVertical: 10 * W,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.hairline,
  },
  count: { fontSize: type.small, color: colors.grey },
});
