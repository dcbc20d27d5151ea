import { isUnanswered } from '../../api/ApiFailure';
import { uploadApi } from '../../api/uploadApi';
import { userApi } from '../../api/userApi';
import { FileCacheType, FileType } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { fileCache } from '../../services/file/fileCache';
import { PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { underLoading } from '../../services/overlay/underLoading';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';

export const mostPhotos = 3;

/** Returns why the number of photos isn't enough: men need one, women three. */
export function photosFault(count: number): TextKey | undefined {
  if (createStores().selfStore.isMan()) return count ? undefined : 'onePhotoAtLeast';
  return count < mostPhotos ? 'selectThreePhoto' : undefined;
}

const take = async (picture: string) =>
  fileCache.wrapPath(await fileCache.mv(picture, FileCacheType.Cache, FileType.Image));

/**
 * Lets the member pick photos, and returns copies that belong to the page. Returns none if the member
 * cancels, the permission is missing, or a photo can't be read.
 */
export async function pickPhotos(room: number): Promise<string[]> {
  if (handleVideoCallError() || !(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return [];
  const picked = await PhotoPluginBridge.selectImage(room, 828, 70);
  const copies = await underLoading(() => Promise.allSettled(picked.slice(0, room).map(take)));
  const made = copies.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
  if (made.length === copies.length) return made;
  for (const path of made) fileCache.rm(path);
  ui.toast(translate('selectPhotoFailedTtyAgain'));
  return [];
}

/** If the application is already under review, the page that waits for the decision opens. */
const refusals: Refusals = { 'Under Check': () => PageChooseUtils.chooseWaitPage() };

/**
 * Returns a function that uploads the photos of a page. It resolves when the next page is open, or after
 * reporting a failure. The next call only uploads what is missing, because the service keeps and counts what
 * has arrived.
 */
export function photoSender(): (photos: string[]) => Promise<void> {
  let announced = 0;
  const arrived = new Set<string>();

  async function needsPhotos(count: number): Promise<boolean> {
    const { selfStore } = createStores();
    if (arrived.size && count === announced) {
      await selfStore.updateUserInfoWithApi(); // all photos may have arrived, and only a response got lost
      return PageChooseUtils.checkRegisterStep(2);
    }
    arrived.clear();
    announced = count;
    const { register_step_2, ...saved } = await userApi.updateUserInfo({ register_photo_num: count });
    selfStore.updateUserInfo(saved);
    return register_step_2 === 0;
  }

  async function send(path: string): Promise<void> {
    await uploadApi.uploadUserFile(path, 'photo', FileType.Image);
    arrived.add(path);
  }

  async function sendMissing(photos: string[]): Promise<void> {
    if (await needsPhotos(photos.length)) {
      const sent = await Promise.allSettled(photos.filter((path) => !arrived.has(path)).map(send));
      const failed = sent.find((one) => one.status === 'rejected');
      if (failed) throw failed.reason;
    } else if (PageChooseUtils.checkRegisterStep(3)) ui.toast(translate('photosUploaded'), 'success');
  }

  return async (photos) => {
    try {
      await sendMissing(photos).catch((failure) => {
        if (!isUnanswered(failure)) throw failure;
        return sendMissing(photos);
      });
      PageChooseUtils.chooseStepAfter(2);
    } catch (failure) {
      tellRefusal(failure, refusals);
    }
  };
}

/** Resolves to the code that the member reads aloud in the video, with spaces between its characters. */
export async function newVideoCode(): Promise<string | undefined> {
  try {
    const { words } = await userApi.getVideoWords();
    return [...words].join(' ');
  } catch (failure) {
    logError('getVideoWordError ', failure);
    return undefined;
  }
}

/** Records the member reading the code. Returns the video's path, or `undefined` if there is none. */
export async function recordCode(code: string): Promise<string | undefined> {
  if (!(await PermissionUtil.checkPermissions([Permission.MICROPHONE, Permission.CAMERA]))) return undefined;
  const film = await PhotoPluginBridge.recordVideo(code);
  if (!film) return undefined;
  const [video, poster] = film;
  fileCache.rm(poster);
  return fileCache.wrapPath(await fileCache.mv(video, FileCacheType.Cache, FileType.Video));
}

/** Uploads the verification video. Resolves when the next page is open, or after reporting a failure. */
export async function sendVideo(path: string): Promise<void> {
  try {
    await uploadApi.uploadUserFile(path, 'verification_video', FileType.Video).catch(async (failure) => {
      if (!isUnanswered(failure)) throw failure;
      await createStores().selfStore.updateUserInfoWithApi();
      if (PageChooseUtils.checkRegisterStep(3)) throw failure; // the video has not arrived
    });
    PageChooseUtils.chooseWaitPage();
  } catch (failure) {
    logError('userRegisterUploadVideoError ', failure);
    tellRefusal(failure, refusals);
  }
}
