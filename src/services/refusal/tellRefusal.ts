import { ApiFailure, isGone } from '../../api/ApiFailure';
import { tellAbout, tellFrom, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { OverlayUtil } from '../overlay/OverlayUtil';

/**
 * A key is a toast; a record a dialog with one button; a function does what no table can say. One that answers false
 * had nothing to say.
 */
export type Reaction =
  TextKey | { title?: TextKey; content: TextKey; button?: TextKey } | ((failure: ApiFailure) => unknown);

/** By the service's phrase, such as "Already Liked", or by the status of refusals that mean one thing here. */
export type Refusals = Record<string, Reaction>;

/** Says that there are too few diamonds, and offers more. */
export const offerMore =
  (why: TextKey = 'insufficientDiamonds') =>
  (): void => {
    ui.toast(translate(why));
    ui.hideKeyboard();
    OverlayUtil.showPay();
  };

/** What means the same on every screen. */
const common: Refusals = {
  'Diamond Not Enough': offerMore(),
  'Owner Diamond Not Enough': 'ownerDiamondNotEnough',
  'User Banned': 'theAccountHasBeenBanned',
  'User Already Banned': 'theAccountHasBeenBanned',
  'U R Not Club Owner': 'uRNotClubOwnerText',
  'Name Already In Use': 'clubNameAlrasdInUse',
  'User Nickname Too Long': 'nickname16Words',
  'User Nickname Invalid': 'nicknameSupport',
  /** It did not pay its members. */
  'Club Banned': {
    title: 'clubIsFrozen',
    content: 'allFunctionsOfTheClubAreBeenFrozen',
    button: 'onlyConfirm',
  },
  'Club Freezed': {
    title: 'clubWasPutInFreeze',
    content: 'clubIsPutInFreezeAndNoMessage',
    button: 'onlyConfirm',
  },
  'Game Exists': { title: 'AdventureDoing', content: 'AdventureDoingContent', button: 'waitAgain' },
  'Muti People Unable Pass': 'advTaskDeliverErrorText',
  'Agent function prohibition': {
    title: 'agentCannotReceiveWorldPacketTitle',
    content: 'agentCannotReceiveWorldPacketContent',
    button: 'confirm',
  },
};

/** No failure passes without a word. */
function plainly(failure: ApiFailure): void {
  if (failure.followsLostAnswer) return ui.toast(translate('mayHaveWorked'));
  const answered = isGone(failure) ? 'noLongerThere' : 'refusedForNow';
  ui.toast(translate(failure.status === undefined ? 'yourNetworkIsNotStable' : answered));
}

/** In place of the toast: what is needed, what there is, and the way to buy more. */
export const shortBalance =
  (needed: TextKey, button: TextKey = 'topUp') =>
  async ({ body }: ApiFailure): Promise<void> => {
    const { type } = await ui.ask({
      type: 9,
      title: translate('insufficientDiamondsShort'),
      minBalanceTitle: translate(needed),
      minBalance: Number(body.least_diamond ?? 0),
      userBalanceTitle: translate('yourBalance'),
      userBalance: Number(body.remain_diamond ?? 0),
      cancelString: translate('cancel'),
      btnString: translate(button),
    });
    if (type === 'confirm') OverlayUtil.showPay();
  };

/** Nobody is sent to look after the network when the service has spoken. */
const ofConnection = new Set<TextKey>(['outTimeContent', 'yourNetworkIsNotStable', 'connectTimedout']);

function react(reaction: Reaction, failure: ApiFailure): void {
  if (typeof reaction === 'function') {
    if (reaction(failure) === false) plainly(failure);
  } else if (typeof reaction === 'string') {
    if (failure.status !== undefined && ofConnection.has(reaction)) plainly(failure);
    else ui.toast(translate(reaction));
  } else {
    const { title, content, button = 'sure' } = reaction;
    ui.ask({
      type: title ? 1 : 3,
      title: title && translate(title),
      content: translate(content),
      btnString: translate(button),
    });
  }
}

/**
 * Tells the member why the service refused, by the screen's own rows first. `otherwise` answers every other failure
 * that the app hasn't told already.
 */
export function tellRefusal(failure: unknown, rows: Refusals = {}, otherwise: Reaction = plainly): void {
  if (!(failure instanceof ApiFailure)) throw failure; // a mistake of ours, no answer of the service
  if (failure.shown) return;
  const { status = 0, message } = failure;
  const known = status === 403 || status === 409 ? (rows[message] ?? common[message]) : undefined;
  const reaction = known ?? rows[status] ?? otherwise;
  tellFrom(failure.isHere, () => tellAbout(failure.operation, () => react(reaction, failure)));
}
