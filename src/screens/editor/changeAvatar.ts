import { ApiFailure, insist, isUnanswered } from '../../api/ApiFailure';
import { uploadApi } from '../../api/uploadApi';
import { FileType } from '../../core/enums';
import { kept } from '../../core/kept';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { offerMore, tellRefusal } from '../../services/refusal/tellRefusal';
import { PictureDue, pictureChange } from '../../services/spending/own';
import { spend } from '../../services/spending/spend';

const otherwise = 'uploadImageFailedTryAgain';

/** False when the one sent before has arrived instead, and used up what was paid: nobody had heard of it. */
async function send(photo: string): Promise<boolean> {
  const isDue = kept.isPictureDue();
  try {
    await uploadApi.uploadUserFile(photo, 'avatar', FileType.Image);
    return true;
  } catch (failure) {
    const due = await isDue.get();
    const isRefused = failure instanceof ApiFailure && failure.status === 403;
    if (isRefused && due === PictureDue.sent) return false;
    if (isRefused && due === PictureDue.perhaps) await isDue.note(0); // the next try pays
    if (isUnanswered(failure) && due === PictureDue.paid) await isDue.note(PictureDue.sent);
    throw failure;
  }
}

/** Sends a new face, which is paid for once, however often it has to be sent. */
export async function changeAvatar(photo: string): Promise<void> {
  const isDue = kept.isPictureDue();
  if (!(await isDue.get())) {
    const refusals = { 'Not Enough Diamond': offerMore() };
    const { paid } = await spend(pictureChange, {}, 0, { refusals, otherwise });
    if (!paid) return;
  }
  let done: TextKey = 'profileSubmitted';
  try {
    const isOther = (await isDue.get()) === PictureDue.sent;
    if (!(await insist(() => send(photo))) && isOther) done = 'lastPictureArrived';
  } catch (failure) {
    if (failure instanceof ApiFailure) return tellRefusal(failure, {}, otherwise);
    return ui.toast(translate(otherwise)); // the picture is gone
  }
  await isDue.note(0);
  createStores().selfStore.refresh();
  ui.toast(translate(done), 'success');
}
