import { CompetitionStatus } from '../../models/competition';
import type { WorldActivityStore } from '../../stores/competition/WorldActivityStore';

type Competition = Pick<
  WorldActivityStore,
  'competitionInfo' | 'banner_url' | 'end_time' | 'isCompetitionEnd' | 'masterInfo'
>;

export type Banner =
  { kind: 'competition'; url: string; until?: number } | { kind: 'champion'; until: number };

/**
 * Returns the banner at the top of the Discover tab: the competition or, while its first place is being
 * defended, the champion.
 */
export function bannerOf(competition: Competition): Banner | undefined {
  const { competitionInfo, banner_url, end_time, isCompetitionEnd: status, masterInfo } = competition;
  if (!competitionInfo) return undefined;
  if (masterInfo)
    return masterInfo.end_time && status === CompetitionStatus.Open
      ? { kind: 'champion', until: masterInfo.end_time }
      : undefined;
  if (!banner_url || status === CompetitionStatus.None) return undefined;
  const runs = status !== CompetitionStatus.Over && end_time;
  return { kind: 'competition', url: banner_url, ...(runs && { until: end_time }) };
}
