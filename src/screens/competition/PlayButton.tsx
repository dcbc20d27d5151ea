import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors } from '../../components/theme';
import { Flag } from '../../core/enums';
import { translate } from '../../i18n/translate';
import type { CompetitionRankingRow } from '../../models/competition';
import { openEntry } from './openEntry';

/** The way to an entry's film, with a dot when the film is new. */
export const PlayButton = ({ entry, size }: { entry: CompetitionRankingRow; size: number }) => (
  <Tap
    label={`${translate('competitionVideo')} ${entry.user?.nickname ?? ''}`.trim()}
    onPress={() => openEntry(entry.submit_id)}
  >
    <Picture name="newHomePagePlayIcon" size={size} />
    {entry.flag_update === Flag.yes && <View style={styles.dot} />}
  </Tap>
);

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 7,
    height: 7,
    borderRadius: 4,
    backgroundColor: colors.danger,
  },
});
