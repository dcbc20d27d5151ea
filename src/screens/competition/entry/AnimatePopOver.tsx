import { Animated, StyleSheet, Text, View } from 'react-native';
import { useLoop } from '../../../components/motion';
import { colors, type } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

/** An animated hint that points at the button to share an entry. */
export function AnimatePopOver() {
  const translateY = useLoop(1200).interpolate({
    inputRange: [0, 0.25, 0.5, 0.75, 1],
    outputRange: [0, 4, 0, -4, 0],
  });
  return (
    <Animated.View pointerEvents="none" style={[styles.tip, { transform: [{ translateY }] }]}>
      <View style={styles.arrow} />
      <View style={styles.bubble}>
        <Text style={styles.text}>{translate('shareWeChatTip')}</Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tip: { alignSelf: 'flex-end', width: 121, marginRight: 20 },
  arrow: {
    alignSelf: 'flex-end',
    marginRight: 34,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderBottomWidth: 6,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: colors.night,
  },
  bubble: { padding: 8, borderRadius: 6, backgroundColor: colors.night },
  text: { fontSize: type.fine, lineHeight: 17, color: colors.nightWords },
});
