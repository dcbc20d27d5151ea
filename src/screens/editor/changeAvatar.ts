import { ApiFailure } from '../../api/ApiFailure';
import { uploadApi } from '../../api/uploadApi';
import { userApi } from '../../api/userApi';
import { FileType } from '../../core/enums';
import { kept } from '../../core/kept';

const [paid, perhaps] = [1, 2];

/**
 * Pays once for each picture, however often it has to be sent. The phone notes it first: one that is full, or is
 * switched off, would pay again. Without an answer, the sending shows whether it was paid.
 */
export async function changeAvatar(photo: string): Promise<void> {
  const due = kept.isPictureDue();
  if (!(await due.get())) {
    await due.set(perhaps);
    try {
      await userApi.reduceDiamondBeforeChangeAvatar();
      await due.note(paid);
    } catch (failure) {
      if (!(failure instanceof ApiFailure && failure.unanswered)) {
        await due.note(0);
        throw failure;
      }
    }
  }
  try {
    await uploadApi.uploadUserFile(photo, 'avatar', FileType.Image);
  } catch (failure) {
    const isRefused = failure instanceof ApiFailure && failure.status === 403;
    if (isRefused && (await due.get()) === perhaps) await due.note(0); // it wasn't: the next try pays
    throw failure;
  }
  await due.note(0);
}
