import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { colors, row, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import { translate } from '../../i18n/translate';
import type { PersonalTaskProgress } from '../../models/personalTask';

const million = 1_000_000;

/** Formats the total rewards: 1234567 as "1.23million". */
function rewardText(total: number | undefined): string {
  const sum = Number(total || 0);
  return sum > million ? Math.floor(sum / 10_000) / 100 + translate('million') : String(sum);
}

/** The number of tasks done today, and the total rewards. */
export const Counters = observer(({ progress }: { progress?: PersonalTaskProgress }) => (
  <View style={styles.row}>
    <Text style={styles.text}>
      {translate('todayTaskHasResolved')}{' '}
      <Text style={styles.gold}>
        {whenKnown(
          progress,
          ({ today_submit, submit_limit }) => `${today_submit || 0} / ${submit_limit || 3}`,
        )}
      </Text>
    </Text>
    <View style={styles.line}>
      <Text style={styles.text}>{translate('hasReceivedPacketReward')}</Text>
      <Picture name="rose" size={14 * W} />
      <Text style={styles.gold}>{whenKnown(progress, ({ total_reward }) => rewardText(total_reward))}</Text>
    </View>
  </View>
));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', padding: 16 * W },
  line: { ...row, gap: 5 * W },
  text: { fontSize: type.small, color: colors.nightSoftWords },
  gold: { fontSize: type.small, fontWeight: '700', color: colors.goldLight },
});
