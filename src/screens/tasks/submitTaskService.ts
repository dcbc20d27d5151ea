import { ApiFailure } from '../../api/ApiFailure';
import { personalTaskApi } from '../../api/personalTaskApi';
import type { Id } from '../../api/types';
import { FileType } from '../../core/enums';
import type { TextKey } from '../../i18n/keys';
import type { PersonalTaskRecord } from '../../models/personalTask';
import type { Film } from '../../platform/film/types';
import { pictureSize } from '../../platform/pictureSize';
import { type UploadRequest, upload } from '../../services/file/upload';

/** A proof that can't be read, or got lost on its way to the storage. */
export class ProofFailed extends Error {
  constructor(
    /** What the member is told. */
    readonly key: TextKey,
    readonly reason: string,
  ) {
    super(`${key}: ${reason}`);
  }
}

const failsAs = (key: TextKey) => (reason: unknown) => {
  throw new ProofFailed(key, String(reason));
};

/** A task takes one proof of each member. */
const hasProof = (task: Id): Promise<boolean> =>
  personalTaskApi.getTaskAvailable(task).then(
    () => false,
    (failure) => failure instanceof ApiFailure && failure.message === 'Submit Already Exists',
  );

async function send(
  file: Omit<UploadRequest, 'width' | 'height'>,
  { id }: PersonalTaskRecord,
): Promise<void> {
  const size = await pictureSize(file.posterPath ?? file.path).catch(failsAs('errorTitle500'));
  const { fileId } = await upload.uploadUcloud({ ...file, ...size }).catch(failsAs('uploadedFailed'));
  try {
    await personalTaskApi.submitTask(id, fileId);
  } catch (failure) {
    const isLost = failure instanceof ApiFailure && failure.unanswered;
    if (!isLost || !(await hasProof(id))) throw failure;
  }
}

/** Sends a proof: first the file, then the word that it belongs to the task. */
export const submitTaskService = {
  submitImageTask: ([path]: string[], task: PersonalTaskRecord): Promise<void> =>
    send({ path, type: FileType.Image }, task),

  /** Of a longer film, so many seconds count. */
  submitVideoTask([path, posterPath, length]: Film, limit: number, task: PersonalTaskRecord): Promise<void> {
    const duration = Math.min(Number(length), limit * 1000);
    return send({ path, posterPath, duration, type: FileType.Video }, task);
  },
};
