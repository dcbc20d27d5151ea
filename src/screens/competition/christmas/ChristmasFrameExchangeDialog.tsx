import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, Text, View } from 'react-native';
import { move, useAnimatedValue } from '../../../components/motion';
import { Picture } from '../../../components/Picture';
import { Spinner } from '../../../components/Spinner';
import { Tap } from '../../../components/Tap';
import { centred, circle, colors, row, Style, type, W } from '../../../components/theme';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { config } from '../../../core/config';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { thousands } from '../../../i18n/thousands';
import { inChinese, translate } from '../../../i18n/translate';
import { AvatarFrame } from '../../../models/user/UserBase';
import { motion } from '../../../platform/motion';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import type { Refusals } from '../../../services/refusal/tellRefusal';
import { frame } from '../../../services/spending/own';
import { spend } from '../../../services/spending/spend';

/** The price of the Christmas frame in diamonds. */
const price = 13_000;
const width = Style.Constants.windowWidth - 75;
const height = (width * 375) / 300;

/**
 * The swings of the turning card, in degrees and milliseconds. It overshoots twice before it rests at 180°.
 */
const swings = [
  [230, 400],
  [150, (400 * 80) / 230],
  [180, (400 * 30) / 230],
];

/**
 * Offers the Christmas frame for diamonds. After the purchase, the card turns and shows how to use the frame.
 */
export const ChristmasFrameExchangeDialog = observer(
  ({ dismissCallback }: { dismissCallback: () => void }) => {
    const [state, setState] = useState<'offer' | 'requesting' | 'bought'>('offer');
    const turn = useAnimatedValue();
    const worn = useAnimatedValue();
    const close = () => state !== 'requesting' && dismissCallback();

    const reveal = () =>
      Animated.sequence(
        swings.map(([toValue, duration]) =>
          Animated.timing(turn, {
            toValue,
            duration: motion.reduced() ? 0 : duration,
            easing: Easing.linear,
            useNativeDriver: motion.nativeDriver,
          }),
        ),
      ).start(({ finished }) => finished && move(worn, 1, 1000));

    const refusals: Refusals = {
      'U Have': 'frameOwned',
      'Diamond Not Enough'() {
        ui.toast(translate('frameNoDiamonds'));
        dismissCallback();
        OverlayUtil.showPay();
      },
    };
    const confirmButtonClick = async () => {
      if (state !== 'offer') return;
      const type = AvatarFrame.Christmas2019;
      const offer = createStores().appStore.frameOffer(type);
      if (!offer?.id) return ui.toast(translate('frameNone'));
      setState('requesting');
      const otherwise = () => ui.toast(translate('frameFailed'));
      const { paid, isTold } = await spend(frame, { id: offer.id, type }, price, {
        loading: false,
        refusals,
        otherwise,
      });
      if (isTold) return dismissCallback();
      setState(paid ? 'bought' : 'offer');
      if (paid) reveal();
    };

    const face = (from: number[], to: string[]) => ({
      transform: [
        { perspective: 1000 },
        { rotateY: turn.interpolate({ inputRange: from, outputRange: to, extrapolate: 'clamp' }) },
      ],
    });

    return (
      <Pressable accessible={false} onPress={close} style={styles.page}>
        <Pressable accessible={false} style={styles.card}>
          <Animated.View
            style={[styles.face, face([0, 90], ['0deg', '90deg'])]}
            aria-hidden={state === 'bought'}
          >
            <Offer requesting={state === 'requesting'} onConfirm={confirmButtonClick} />
          </Animated.View>
          {state === 'bought' && (
            <Animated.View
              style={[
                styles.face,
                face([90, 150, 180, 210, 230], ['-90deg', '-30deg', '0deg', '30deg', '50deg']),
              ]}
            >
              <Bought opacity={worn} />
            </Animated.View>
          )}
        </Pressable>
        <Tap label={translate('close')} onPress={close} style={styles.close}>
          <Picture name="avatarFrameDismiss" size={50} />
        </Tap>
      </Pressable>
    );
  },
);

const Offer = ({ requesting, onConfirm }: { requesting: boolean; onConfirm: () => void }) => (
  <LinearGradient colors={['#3A342A', '#141210']} style={styles.paper}>
    <LinearGradient colors={['#FFF37E', '#F8A51C']} style={styles.corner}>
      <Text style={styles.cornerText}>{translate('frameLimited')}</Text>
    </LinearGradient>
    <Text style={styles.title}>钻石兑换头像框</Text>
    <View style={styles.price}>
      <Text style={styles.text}>不参与比赛，可以通过{thousands(price)} </Text>
      <Picture name="icon_diamonds" />
      <Text style={styles.text}>直接获得专属头像框</Text>
    </View>
    {!inChinese() && <Text style={styles.text}>This picture frame for {thousands(price)} diamonds</Text>}
    <Picture name="christmas2019Frame" size={100 * W} />
    <Tap onPress={onConfirm} disabled={requesting} style={styles.button}>
      {requesting && <Spinner size={18 * W} />}
      <Text style={styles.buttonText}>{translate(requesting ? 'frameBuying' : 'frameConfirm')}</Text>
    </Tap>
  </LinearGradient>
);

const Bought = observer(({ opacity }: { opacity: Animated.Value }) => (
  <LinearGradient colors={['#3A342A', '#141210']} style={styles.paper}>
    <Text style={styles.title}>{translate('frameBought')}</Text>
    <Text style={styles.text}>{translate('frameBoughtText')}</Text>
    <View style={styles.portrait}>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
        <LinearGradient
          colors={['#FF6B5E', '#A3121F']}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={styles.ring}
        />
      </Animated.View>
      <MemberPicture
        uri={createStores().selfStore.userInfo?.avatar}
        thumb={config.imgSize.userAvatarSize_100_100}
        style={styles.avatar}
      />
      <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
        <Picture name="avatar_snow" width={36} style={styles.snow} />
        <Picture name="christmasHat" width={36} style={styles.hat} />
      </Animated.View>
    </View>
    <Text style={styles.buttonText}>{translate('frameWorn')}</Text>
  </LinearGradient>
));

const styles = StyleSheet.create({
  page: { ...centred, flex: 1 },
  card: { width, height },
  face: { ...StyleSheet.absoluteFill },
  paper: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 30 * W,
    paddingHorizontal: 20 * W,
    borderRadius: 12,
    overflow: 'hidden',
  },
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: 4 * W,
    paddingHorizontal: 12 * W,
    borderBottomLeftRadius: 12,
  },
  cornerText: { fontSize: type.fine, fontWeight: '600', color: colors.onGold },
  title: { fontSize: 20 * W, fontWeight: '700', color: colors.goldLight },
  price: { ...row, flexWrap: 'wrap', justifyContent: 'center' },
  text: { fontSize: 14 * W, lineHeight: 22 * W, color: colors.nightWords },
  button: {
    ...row,
    width: width - 60,
    height: ((width - 60) * 48) / 240,
    columnGap: 8,
    justifyContent: 'center',
    borderRadius: 30,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  buttonText: { fontSize: 16 * W, fontWeight: '600', color: colors.gold },
  portrait: { ...centred, width: 82, height: 82 },
  ring: { flex: 1, borderRadius: 41 },
  avatar: { ...circle(78), borderWidth: 2, borderColor: '#141210' },
  snow: { position: 'absolute', right: -6, bottom: -2 },
  hat: { position: 'absolute', left: -8, top: -10 },
  close: { marginTop: 30 },
});
