import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { move, useAnimatedValue } from '../../components/motion';
import { across, colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { after } from '../../utils/after';

const duration = 6000;

/** A banner that asks for courtesy, shown once after each start of the app. */
export const CourtesyBanner = observer(() => {
  const progress = useAnimatedValue();
  useEffect(() => {
    progress.setValue(1);
    return after(duration, () =>
      move(progress, 0, 1000, () => createStores().appStore.setShowWorldAlertValue(false)),
    );
  }, [progress]);
  return (
    <Animated.View role="status" pointerEvents="none" style={[styles.banner, { opacity: progress }]}>
      <Text style={styles.text}>{translate('worldAlertText')}</Text>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  banner: {
    ...across,
    top: 0,
    paddingHorizontal: 20 * W,
    paddingVertical: 10 * W,
    backgroundColor: 'rgba(0,0,0,0.92)',
  },
  text: { textAlign: 'center', fontSize: type.small, lineHeight: 18 * W, color: colors.nightWords },
});
