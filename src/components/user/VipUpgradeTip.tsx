import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { TranslateText } from '../Texts';
import { circle, colors, W } from '../theme';

const lines = ['VIPLevelWillUpgradeAfterTopUp', 'vip1-10', 'vipThan10', 'theHigherVIPLevel'] as const;

export const VipUpgradeTip = observer(() => (
  <View style={styles.box}>
    {lines.map((key) => (
      <View key={key} style={styles.line}>
        <View style={styles.dot} />
        <TranslateText tKey={key} style={styles.text} />
      </View>
    ))}
  </View>
));

const styles = StyleSheet.create({
  box: { width: 265 * W, padding: 16 * W, rowGap: 8 * W },
  line: { flexDirection: 'row' },
  dot: { ...circle(5 * W), margin: 6.5 * W, backgroundColor: colors.gold },
  text: { flex: 1, fontSize: 14 * W, lineHeight: 18 * W, color: colors.nightSoftWords },
});
