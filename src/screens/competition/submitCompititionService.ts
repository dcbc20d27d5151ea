import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { FileType } from '../../core/enums';
import type { Film } from '../../platform/film/types';
import { submitFile } from '../../services/file/submitFile';

export const submitCompititionService = {
  /** Uploads a video and enters it into the competition, in place of the member's earlier entry. */
  async submitCompitition(film: Film, competition: Id): Promise<Id> {
    const [path, posterPath, duration] = film;
    const file = { path, posterPath, duration: Number(duration), type: FileType.Video };
    const say = (fileId: string) => competitionApi.submitCompetitionVideo(competition, fileId);
    return (await submitFile(film, file, say)).submit_id;
  },
};
