import { ApiFailure } from '../../api/ApiFailure';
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

/** Sends a new face, which is paid for once, however often it has to be sent. */
export async function changeAvatar(photo: string): Promise<void> {
  const isDue = kept.isPictureDue();
  if (!(await isDue.get())) {
    const refusals = { 'Not Enough Diamond': offerMore() };
    const { paid } = await spend(pictureChange, {}, 0, { refusals, otherwise });
    if (!paid) return;
  }
  try {
    await uploadApi.uploadUserFile(photo, 'avatar', FileType.Image);
  } catch (failure) {
    const isRefused = failure instanceof ApiFailure && failure.status === 403;
    if (isRefused && (await isDue.get()) === PictureDue.perhaps) await isDue.note(0); // the next try pays
    if (failure instanceof ApiFailure) return tellRefusal(failure, {}, otherwise);
    return ui.toast(translate(otherwise)); // the picture is gone
  }
  await isDue.note(0);
  createStores()
    .selfStore.updateUserInfoWithApi()
    .catch(() => {});
  ui.toast(translate('profileSubmitted'), 'success');
}
