import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { dialogOf } from '../../services/overlay/dialogOf';

const self = () => createStores().selfStore;

/** Somebody who still registers may look at everything, but act on nobody. */
export const isMemberOrGuest = (): boolean => self().isApproved() || self().isTourist();

let refusing = false;

export async function refuse(): Promise<void> {
  if (refusing) return; // a quick second tap is told once
  refusing = true;
  ui.hideKeyboard();
  await ui.ask(dialogOf('actionFailed', 'actionFailedContent', 'gotIt'));
  refusing = false;
}

/** Whether the member may like posts; whoever may not is told so. */
export function mayLike(): boolean {
  const may = self().isApproved();
  if (!may) refuse();
  return may;
}

/** Runs what members and guests may do; everybody else is told why not. */
export const asMember = (act: () => unknown) => () => {
  if (isMemberOrGuest()) act();
  else refuse();
};

/** The viewers of the registration have names of their own. */
export const viewer = <Name extends 'AlbumPreview' | 'VideoPreviewProgress' | 'MediaPreview'>(name: Name) =>
  isMemberOrGuest() ? name : (`Register${name}` as const);
