import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

const self = () => createStores().selfStore;

export const isApproved = (): boolean => self().userInfo?.flag_check === 2;

/** Somebody who still registers may look at everything, but act on nobody. */
export const isMemberOrGuest = (): boolean => isApproved() || self().userInfo?.flag_tourist_new === Flag.yes;

export function refuse(): void {
  ui.hideKeyboard();
  ui.ask({
    type: 1,
    title: translate('actionFailed'),
    content: translate('actionFailedContent'),
    btnString: translate('gotIt'),
  });
}

/** Runs what members and guests may do; everybody else is told why not. */
export const asMember = (act: () => unknown) => () => {
  if (isMemberOrGuest()) act();
  else refuse();
};

/** The viewers of the registration have names of their own. */
export const viewer = (name: 'AlbumPreview' | 'VideoPreviewProgress' | 'MediaPreview'): string =>
  isMemberOrGuest() ? name : `Register${name}`;

export const openHomePage = (userID: string): void => {
  if (userID) ui.open('HomePage', { userID }, `HomePage${userID}_${Date.now()}`);
};
