import { ApiFailure, isUnanswered } from '../../api/ApiFailure';
import { uploadApi } from '../../api/uploadApi';
import { FileType } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';
import { offerDiamonds, tellRefusal } from '../../services/refusal/tellRefusal';
import { askToPayAgain } from '../../services/spending/journal';
import { PictureDue, pictureChange } from '../../services/spending/own';
import { memberDecidesByBalance } from '../../services/spending/searchRecords';
import { spend } from '../../services/spending/spend';
import { diamondsInWords } from '../../services/wallet/amounts';

const otherwise = 'uploadImageFailedTryAgain';

/**
 * Maps the state of a picture's payment before an upload of the picture to the state after it, if the upload
 * got no response.
 */
const afterLostResponse: Record<number, PictureDue | undefined> = {
  [PictureDue.paid]: PictureDue.sent,
  [PictureDue.perhaps]: PictureDue.perhapsSent,
};

/**
 * Uploads a new avatar. The service refuses it if an earlier upload, which got no response, has arrived and
 * used up the payment. `send` then resolves to the stored state of that payment.
 */
async function send(photo: string): Promise<PictureDue | undefined> {
  const stored = persisted.pictureDue();
  try {
    await uploadApi.uploadUserFile(photo, 'avatar', FileType.Image);
    return undefined;
  } catch (failure) {
    const due = await stored.get();
    const isRefused = failure instanceof ApiFailure && failure.status === 403;
    if (isRefused && (due === PictureDue.sent || due === PictureDue.perhapsSent)) return due;
    // The refusal shows that the earlier payment had failed: the next attempt pays again.
    if (isRefused && due === PictureDue.perhaps) await stored.trySet(0);
    const next = isUnanswered(failure) && afterLostResponse[due];
    if (next) await stored.trySet(next);
    throw failure;
  }
}

/**
 * Tells what the change has cost: neither the page nor the service names a price. Called right after it was
 * paid, so that no other payment is counted.
 */
async function costText(): Promise<string | undefined> {
  const { selfStore } = createStores();
  const before = await persisted.diamondsBeforePicture().get();
  await selfStore.updateUserInfoWithApi().catch(() => {});
  const now = selfStore.userDiamond ?? 0;
  if (before === undefined || now >= before) return undefined;
  const [price, left] = [before - now, now].map(diamondsInWords);
  return format(translate('pictureCost'), { price, left });
}

/**
 * Pays and uploads a picture. If it is unclear whether payment and picture have arrived, resolves to a text
 * with the balance, from which the member can tell whether he has paid.
 */
async function payAndSend(photo: string): Promise<{ shows: string } | undefined> {
  const stored = persisted.pictureDue();
  let cost: string | undefined;
  if (!(await stored.get())) {
    const refusals = { 'Not Enough Diamond': offerDiamonds() };
    const { paid } = await spend(pictureChange, {}, 0, { refusals, otherwise });
    if (!paid) return undefined;
    cost = await costText();
  }
  let done: TextKey = 'profileSubmitted';
  try {
    const isOther = (await stored.get()) === PictureDue.sent;
    const last = await send(photo).catch((failure) => {
      if (!isUnanswered(failure)) throw failure;
      return send(photo);
    });
    if (last === PictureDue.perhapsSent) {
      const diamond = await persisted.diamondsBeforePicture().get();
      return await memberDecidesByBalance({ balance: diamond === undefined ? undefined : { diamond } });
    }
    if (last && isOther) done = 'lastPictureArrived';
  } catch (failure) {
    if (failure instanceof ApiFailure) tellRefusal(failure, {}, otherwise);
    else ui.toast(translate(otherwise)); // the picture's file is missing
    if (await stored.get()) ui.toast([cost, translate('pictureStaysPaid')].filter(Boolean).join('\n'));
    return undefined;
  }
  await stored.trySet(0);
  ui.toast([translate(done), cost].filter(Boolean).join('\n'), 'success');
  return undefined;
}

/** Changes the avatar. It is paid once, however often it has to be sent. */
export async function changeAvatar(photo: string): Promise<void> {
  const unclear = await underLoading(() => payAndSend(photo));
  if (!unclear) return;
  const type = await askToPayAgain({ what: pictureChange, wish: {} }, unclear.shows);
  if (type === 'dismiss') return;
  await persisted.pictureDue().trySet(0);
  if (type === 'confirm') await changeAvatar(photo);
  else ui.toast(translate('nothingMorePaid'), 'success');
}
