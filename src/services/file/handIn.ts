import { isPassing } from '../../api/ApiFailure';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { pictureSize } from '../../platform/pictureSize';
import { isSure } from '../overlay/dialogOf';
import { underLoading } from '../overlay/underLoading';
import { fileCache } from './fileCache';
import { type UploadRequest, upload } from './upload';

/** The file never reached the storage. */
class UploadFailed extends Error {}

/** What was picked and has reached the storage: whatever fails afterwards, it isn't sent again. */
const arrived = new WeakMap<object, string>();

type PickedFile = Omit<UploadRequest, 'width' | 'height'>;

async function sent(picked: object, file: PickedFile): Promise<string> {
  const known = arrived.get(picked);
  if (known) return known;
  const size = await pictureSize(file.posterPath ?? file.path);
  const { fileId } = await upload.uploadUcloud({ ...file, ...size }).catch((reason) => {
    throw new UploadFailed(String(reason));
  });
  arrived.set(picked, fileId);
  return fileId;
}

/** First the file, then the word what it is for. */
export async function handIn<Answer>(
  picked: object,
  file: PickedFile,
  say: (fileId: string) => Promise<Answer>,
): Promise<Answer> {
  return say(await sent(picked, file));
}

const isLost = (failure: unknown): boolean => failure instanceof UploadFailed || isPassing(failure);

/** What got lost on its way is sent again as often as the member wants. The picked files stay until then. */
export async function untilHandedIn<Answer>(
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
        if (!isLost(failure)) throw failure;
        if (!isHere()) return void ui.toast(translate('uploadedFailed'));
        const how = { ofPage: false }; // without an answer, the files would go
        if (!(await isSure('uploadedFailed', lost, 'tryAgain', 'cancel', how))) return;
      }
  } finally {
    for (const path of paths) fileCache.rm(path);
  }
}
