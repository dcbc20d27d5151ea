import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { FileType } from '../../core/enums';
import type { Film } from '../../platform/film/types';
import { handIn } from '../../services/file/handIn';

export const submitCompititionService = {
  /** Sends the film, then the word that it takes part. An entry that exists gets the new film. */
  async submitCompitition(film: Film, competition: Id): Promise<Id> {
    const [path, posterPath, duration] = film;
    const file = { path, posterPath, duration: Number(duration), type: FileType.Video };
    const say = (fileId: string) => competitionApi.submitCompetitionVideo(competition, fileId);
    return (await handIn(film, file, say)).submit_id;
  },
};
