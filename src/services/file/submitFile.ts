import { isTemporary } from '../../api/ApiFailure';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { pictureSize } from '../../platform/pictureSize';
import { confirm } from '../overlay/dialogOf';
import { LeftLoading, progressInLoading, underLoading } from '../overlay/underLoading';
import { fileCache } from './fileCache';
import { type UploadRequest, upload } from './upload';

/** The file never reached the storage. */
class UploadFailed extends Error {}

/** The ids of the picked files that are uploaded: if a later step fails, they aren't uploaded again. */
const uploadedIds = new WeakMap<object, string>();

type PickedFile = Omit<UploadRequest, 'width' | 'height' | 'watched'>;

async function uploadOnce(picked: object, file: PickedFile): Promise<string> {
  const known = uploadedIds.get(picked);
  if (known) return known;
  const size = await pictureSize(file.posterPath ?? file.path);
  const request = { ...file, ...size, watched: progressInLoading() };
  const { fileId } = await upload.uploadUcloud(request).catch((reason) => {
    throw reason instanceof LeftLoading ? reason : new UploadFailed(String(reason));
  });
  uploadedIds.set(picked, fileId);
  return fileId;
}

/** Uploads a file, then calls `submit` with its id, which tells the service what the file is for. */
export async function submitFile<Answer>(
  picked: object,
  file: PickedFile,
  submit: (fileId: string) => Promise<Answer>,
): Promise<Answer> {
  return submit(await uploadOnce(picked, file));
}

const isLost = (failure: unknown): boolean => failure instanceof UploadFailed || isTemporary(failure);

/**
 * Repeats `send` after a failed connection, as often as the member wants; then deletes the files. Resolves to
 * `undefined` if she gives up.
 */
export async function submitWithRetry<Answer>(
  paths: string[],
  lost: TextKey,
  send: () => Promise<Answer>,
): Promise<Answer | undefined> {
  const isHere = pageInFront();
  try {
    for (;;)
      try {
        return await underLoading(send);
      } catch (failure) {
        if (failure instanceof LeftLoading) return;
        if (!isLost(failure)) throw failure;
        if (!isHere()) return void ui.toast(translate('uploadedFailed'));
        const how = { ofPage: false }; // leaving the page mustn't answer this question with "cancel"
        if (!(await confirm('uploadedFailed', lost, 'tryAgain', 'cancel', how))) return;
      }
  } finally {
    for (const path of paths) fileCache.rm(path);
  }
}
