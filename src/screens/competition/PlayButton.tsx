import { Dot } from '../../components/Badge';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { Flag } from '../../core/enums';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { CompetitionRankingRow } from '../../models/competition';

/** The button that opens an entry's video, with a dot if the video is new. */
export const PlayButton = ({ entry, size }: { entry: CompetitionRankingRow; size: number }) => (
  <Tap
    label={`${translate('competitionVideo')} ${entry.user?.nickname ?? ''}`.trim()}
    onPress={() => ui.open('ActivityDetailScreen', { submit_id: entry.submit_id })}
  >
    <Picture name="newHomePagePlayIcon" size={size} />
    {entry.flag_update === Flag.yes && <Dot corner={[0, 0]} />}
  </Tap>
);
