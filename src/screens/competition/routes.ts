import type { Id } from '../../api/types';
import type { Pages } from '../routes';

interface CompetitionPages {
  WorldActivityScreen: undefined;
  WorldActivityAllScreen: { competitionInfo?: { id: Id } | null; needShare?: boolean; submit_id?: Id };
  ActivityDetailScreen: { submit_id?: Id; needShare?: boolean };
}
declare module '../../core/ui' {
  interface Routes extends CompetitionPages {}
}

export default {
  WorldActivityScreen: { load: () => import('./WorldActivityScreen'), dark: true },
  WorldActivityAllScreen: {
    load: () => import('./WorldActivityAllScreen'),
    dark: true,
    id: ({ competitionInfo }) => String(competitionInfo?.id),
  },
  ActivityDetailScreen: {
    load: () => import('./ActivityDetailScreen'),
    dark: true,
    id: ({ submit_id }) => String(submit_id),
  },
} satisfies Pages<CompetitionPages>;
