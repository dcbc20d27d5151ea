import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { colors, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { CompetitionStatus } from '../../models/competition';
import { CompetitionCountdown } from './CompetitionCountdown';

/** The time left until the end of the competition, or a text that it is over. */
export const End = observer(({ inLine }: { inLine?: boolean }) => {
  const { competitionInfo, end_time, masterInfo, isCompetitionEnd } = createStores().worldActivityStore;
  const until = masterInfo?.end_time || end_time;
  return competitionInfo && until && isCompetitionEnd !== CompetitionStatus.Over ? (
    <CompetitionCountdown until={until} defending={!!masterInfo} inLine={inLine} />
  ) : (
    <Text style={styles.over}>{translate('activityEnd')}</Text>
  );
});

const styles = StyleSheet.create({ over: { fontSize: 18 * W, fontWeight: '700', color: colors.nightWords } });
