import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import { useAnimatedValue } from '../../components/motion';
import { LocalPicture, Picture } from '../../components/Picture';
import { colors, Style, type, W } from '../../components/theme';
import { eventConfig } from '../../core/eventConfig';
import { translate } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';

const { windowWidth, windowHeight } = Style.Constants;
const duration = 5000;
const track = Math.floor(windowWidth * 0.76);
const curves = [Easing.sin, Easing.poly(4), Easing.poly(5)].flatMap((curve) => [
  Easing.in(curve),
  Easing.out(curve),
  Easing.inOut(curve),
]);

/**
 * Shown after an update was installed: tells what is new while a progress bar runs. Then the app restarts.
 */
export default observer(function LiveUpdate() {
  const isShown = eventConfig.showLiveUpdateProgress?.type === true;
  const progress = useAnimatedValue();

  useEffect(() => {
    if (!isShown) return;
    progress.setValue(0);
    const easing = curves[Math.floor(Math.random() * curves.length)];
    const run = Animated.timing(progress, { toValue: 1, duration, easing, useNativeDriver: false });
    run.start(({ finished }) => {
      if (finished) codeUpdate.restart();
    });
    return () => run.stop();
  }, [isShown, progress]);

  if (!isShown) return null;
  const width = progress.interpolate({ inputRange: [0, 1], outputRange: [0, track - 4] });
  return (
    <View style={styles.layer}>
      <Backdrop name="hotBg" />
      <LocalPicture name="hotTip" />
      <View role="progressbar" aria-label={translate('updateText')} style={styles.track}>
        <Animated.View style={[styles.bar, { width }]}>
          <Picture name="hotLineYellow" width={track} height={6} resizeMode="stretch" />
        </Animated.View>
      </View>
      <Text style={styles.text}>{translate('updateText')}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    paddingTop: windowHeight / 2,
    alignItems: 'center',
    gap: 20 * W,
    backgroundColor: colors.night,
  },
  track: { width: track, height: 10, padding: 2, borderRadius: 5, backgroundColor: colors.nightField },
  bar: { height: 6, borderRadius: 3, overflow: 'hidden' },
  text: {
    paddingHorizontal: 24 * W,
    textAlign: 'center',
    fontSize: type.small,
    color: colors.nightSoftWords,
  },
});
