import { observer } from 'mobx-react-lite';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useLoop } from '../../../components/motion';
import { colors, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

const dots = [0, 1, 2];

/** The word "Loading", and three dots that appear one after the other and disappear together. */
export const LoadingDots = observer(() => {
  const progress = useLoop(1500);
  return (
    <View role="status" aria-label={translate('loadingNew')} style={styles.line}>
      <Text style={styles.text}>{translate('loadingNew')}</Text>
      {dots.map((dot) => (
        <Animated.Text
          key={dot}
          style={[
            styles.text,
            {
              opacity: progress.interpolate({
                inputRange: [dot / 3, (dot + 1) / 3],
                outputRange: [0, 1],
                extrapolate: 'clamp',
              }),
            },
          ]}
        >
          .
        </Animated.Text>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'center', paddingTop: 140 * W },
  text: { fontSize: 15 * W, color: colors.softWords },
});
