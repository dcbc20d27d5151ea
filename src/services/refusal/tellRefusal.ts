import { ApiFailure, isGone } from '../../api/ApiFailure';
import { tellAbout, tellFrom, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { showPay } from '../overlay/showPay';

/**
 * How a refusal is told: a text key is a toast, an object a dialog with one button, and a function does
 * anything else. If it returns false, a general text is shown.
 */
export type Reaction =
  TextKey | { title?: TextKey; content: TextKey; button?: TextKey } | ((failure: ApiFailure) => unknown);

/** Reactions by the service's phrase, such as "Already Liked", or by a status with only one meaning. */
export type Refusals = Record<string, Reaction>;

/** Says that there are too few diamonds, and offers more. */
export const offerDiamonds =
  (why: TextKey = 'insufficientDiamonds') =>
  (): void => {
    ui.toast(translate(why));
    ui.hideKeyboard();
    showPay();
  };

/** Refusals that mean the same on every screen. */
const common: Refusals = {
  'Diamond Not Enough': offerDiamonds(),
  'Owner Diamond Not Enough': 'ownerDiamondNotEnough',
  'User Banned': 'theAccountHasBeenBanned',
  'User Already Banned': 'theAccountHasBeenBanned',
  'U R Not Club Owner': 'uRNotClubOwnerText',
  'Member no authority': 'uRNotClubOwnerText',
  'U R Not Club Member': 'notInClub',
  'Name Already In Use': 'clubNameAlrasdInUse',
  'User Nickname Too Long': 'nickname16Words',
  'User Nickname Invalid': 'nicknameSupport',
  /** The club is frozen because it didn't pay its members. */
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

/** The general text for failures that have no reaction of their own. */
function tellPlainly(failure: ApiFailure): void {
  if (failure.followsLostResponse) return ui.toast(translate('mayHaveWorked'));
  const answered = isGone(failure) ? 'noLongerThere' : 'refusedForNow';
  ui.toast(translate(failure.status === undefined ? 'yourNetworkIsNotStable' : answered));
}

/** Tells of too few diamonds in a dialog: the price, the balance, and a button to buy diamonds. */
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
    if (type === 'confirm') showPay();
  };

/** Texts about the connection, which are wrong when the service has responded. */
const ofConnection = new Set<TextKey>(['outTimeContent', 'yourNetworkIsNotStable', 'connectTimedout']);

function react(reaction: Reaction, failure: ApiFailure): void {
  if (typeof reaction === 'function') {
    if (reaction(failure) === false) tellPlainly(failure);
  } else if (typeof reaction === 'string') {
    if (failure.status !== undefined && ofConnection.has(reaction)) tellPlainly(failure);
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
 * Tells the member why the service refused. The `rows` of the screen come before the common ones; `otherwise`
 * is for all other failures. Failures that the app has told already are skipped.
 */
export function tellRefusal(failure: unknown, rows: Refusals = {}, otherwise: Reaction = tellPlainly): void {
  if (!(failure instanceof ApiFailure)) throw failure; // an error in the app, not a response of the service
  if (failure.shown) return;
  const { status = 0, message } = failure;
  const known = status === 403 || status === 409 ? (rows[message] ?? common[message]) : undefined;
  const reaction = known ?? rows[status] ?? otherwise;
  tellFrom(failure.isHere, () => tellAbout(failure.operation, () => react(reaction, failure)));
}
