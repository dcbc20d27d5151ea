import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { move, useAnimatedValue } from '../../components/motion';
import type { ViewProps } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, Style, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { inChinese, translate } from '../../i18n/translate';
import { CouponTypeEnum } from '../../models/lifestyle';

const width = Style.Constants.windowWidth - 28;
const height = (width * 405) / 348;
/** How far down the card starts: just below the window. From there it rises to the middle. */
const below = (Style.Constants.windowHeight + height) / 2;

/** Presents a coupon for an airport VIP service. The button is part of the card's picture. */
export default observer(function AirportCouponDialog(props: ViewProps<'airportCoupon'>) {
  const grade = props.type === CouponTypeEnum.AirportVVip ? 'VVIP' : 'VIP';
  const progress = useAnimatedValue();
  useEffect(() => move(progress, 1, 500), [progress]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [below, 0] });
  return (
    <Animated.View style={[styles.window, { opacity: progress, transform: [{ translateY }] }]}>
      <Pressable accessible={false} tabIndex={-1} onPress={props.close} style={styles.card}>
        <Picture name="airportCoupon" width={width} height={height} style={StyleSheet.absoluteFill} />
        <Text style={styles.text}>
          <Text style={styles.name}>{createStores().selfStore.userInfo?.nickname}</Text> 您好，{'\n'}送您 1
          张全国 {grade} 机场通道抵用券感谢您的支持~
        </Text>
        <View style={styles.ticket}>
          <Picture name="airportCouponTitle" width={width - 100 * W} style={StyleSheet.absoluteFill} />
          <Text style={styles.title}>全国机场 {grade} 通道服务一次</Text>
          <Text style={styles.small}>(仅限1人使用)</Text>
        </View>
        <Text style={[styles.small, styles.right]}>最终解释权归蔓云镇所有</Text>
        <Tap label={translate('freeUse')} onPress={props.onOpen} style={styles.button} />
        {!inChinese() && (
          <Text style={[styles.small, styles.right, styles.english]}>
            A free {grade} passage for one person at any airport in China
          </Text>
        )}
      </Pressable>
      <Tap label={translate('close')} onPress={props.close}>
        <Picture name="couponDismiss" />
      </Tap>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  window: { alignItems: 'center', gap: 16 * W },
  card: { width, height, alignItems: 'center', paddingTop: 70 * W },
  text: { width: width - 90 * W, fontSize: type.body, lineHeight: 23 * W, color: colors.nightSoftWords },
  name: { fontWeight: '700', color: colors.goldLight },
  ticket: {
    ...centred,
    width: width - 100 * W,
    height: ((width - 100 * W) * 300) / 750,
    marginTop: 16 * W,
    gap: 4 * W,
  },
  title: { fontSize: type.body, fontWeight: '700', color: colors.onGold },
  small: { fontSize: type.tiny, color: colors.onGold },
  right: { marginTop: 10 * W, textAlign: 'center', color: colors.nightSoftWords },
  english: { position: 'absolute', left: 30 * W, right: 30 * W, bottom: 14 * W },
  button: { position: 'absolute', left: 30 * W, right: 30 * W, bottom: 45 * W, height: 88 * W },
});
