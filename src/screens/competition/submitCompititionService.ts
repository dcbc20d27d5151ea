import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { FileType } from '../../core/enums';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { upload } from '../../services/file/upload';

/** The film never reached the storage: it can be sent again. */
export class UploadFailed extends Error {}

/** Films that have reached the storage: whatever fails afterwards, they aren't sent again. */
const arrived = new WeakMap<Film, string>();

async function send(film: Film): Promise<string> {
  const [path, posterPath, duration] = film;
  const { width, height } = await pictureSize(posterPath);
  const file = { path, posterPath, duration: Number(duration), width, height, type: FileType.Video };
  const { fileId } = await upload.uploadUcloud(file).catch((reason) => {
    throw new UploadFailed(String(reason));
  });
  arrived.set(film, fileId);
  return fileId;
}

export const submitCompititionService = {
  /** Sends the film, then the word that it takes part. An entry that exists gets the new film. */
  async submitCompitition(film: Film, competition: Id): Promise<Id> {
    const fileId = arrived.get(film) ?? (await send(film));
    return (await competitionApi.submitCompetitionVideo(competition, fileId)).submit_id;
  },
};
