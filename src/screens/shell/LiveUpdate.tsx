import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { colors, goldShine, Style, type, W } from '../../components/theme';
import { eventConfig } from '../../core/eventConfig';
import { translate } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';

const duration = 5000;
const track = Math.floor(Style.Constants.windowWidth * 0.76);
const curves = [Easing.sin, Easing.poly(4), Easing.poly(5)].flatMap((curve) => [
  Easing.in(curve),
  Easing.out(curve),
  Easing.inOut(curve),
]);

/** The new version is installed already; while the bar runs, the member reads what comes. Then the app restarts. */
const LiveUpdate = observer(function LiveUpdate() {
  const isShown = eventConfig.showLiveUpdateProgress?.type === true;
  const progress = useRef(new Animated.Value(0)).current;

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
    <LinearGradient colors={['#424242', '#000000']} style={styles.layer}>
      <Text style={styles.name}>Corvida</Text>
      <View role="progressbar" aria-label={translate('updateText')} style={styles.track}>
        <Animated.View style={[styles.bar, { width }]}>
          <LinearGradient colors={goldShine} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.bar} />
        </Animated.View>
      </View>
      <Text style={styles.text}>{translate('updateText')}</Text>
    </LinearGradient>
  );
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 20 * W },
  name: { fontSize: 40 * W, fontWeight: '800', color: colors.goldLight },
  track: { width: track, height: 10, padding: 2, borderRadius: 5, backgroundColor: colors.slate },
  bar: { height: 6, borderRadius: 3, overflow: 'hidden' },
  text: { fontSize: type.small, color: colors.silver },
});

export default LiveUpdate;
