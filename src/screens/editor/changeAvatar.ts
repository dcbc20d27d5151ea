import { ApiFailure, isUnanswered } from '../../api/ApiFailure';
import { uploadApi } from '../../api/uploadApi';
import { FileType } from '../../core/enums';
import { kept } from '../../core/kept';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { offerMore, tellRefusal } from '../../services/refusal/tellRefusal';
import { PictureDue, pictureChange } from '../../services/spending/own';
import { spend } from '../../services/spending/spend';

const otherwise = 'uploadImageFailedTryAgain';

const isRefused = (failure: unknown) => failure instanceof ApiFailure && failure.status === 403;

/**
 * What nobody has answered is sent once more. If it is refused then although it was paid for, the first one has arrived
 * and used that up.
 */
async function send(photo: string, isPaid: boolean): Promise<void> {
  const upload = () => uploadApi.uploadUserFile(photo, 'avatar', FileType.Image);
  try {
    await upload();
  } catch (failure) {
    if (!isUnanswered(failure)) throw failure;
    await upload().catch((later) => {
      if (!isPaid || !isRefused(later)) throw later;
    });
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
  try {
    await send(photo, (await isDue.get()) === PictureDue.paid);
  } catch (failure) {
    if (isRefused(failure)) await isDue.note(0); // the next try pays
    if (failure instanceof ApiFailure) return tellRefusal(failure, {}, otherwise);
    return ui.toast(translate(otherwise)); // the picture is gone
  }
  await isDue.note(0);
  createStores()
    .selfStore.updateUserInfoWithApi()
    .catch(() => {});
  ui.toast(translate('profileSubmitted'), 'success');
}
