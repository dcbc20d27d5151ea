import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { dialogOf } from '../../services/overlay/dialogOf';

const self = () => createStores().selfStore;

/**
 * True for members and guests. Others are still registering: they may look at everything, but not interact
 * with members.
 */
const isMemberOrGuest = (): boolean => self().isApproved() || self().isTourist();

let refusing = false;

export async function refuse(): Promise<void> {
  if (refusing) return; // one dialog for several quick taps
  refusing = true;
  ui.hideKeyboard();
  await ui.ask(dialogOf('actionFailed', 'actionFailedContent', 'gotIt'));
  refusing = false;
}

/** Returns whether the member may like posts. If not, tells why. */
export function mayLike(): boolean {
  const may = self().isApproved();
  if (!may) refuse();
  return may;
}

/** Returns a handler that runs `act`, or shows a refusal to people who are still registering. */
export const asMember = (act: () => unknown) => () => {
  if (isMemberOrGuest()) act();
  else refuse();
};

/** Returns the route name of a media viewer, which is a different one during registration. */
export const viewerPage = <Name extends 'AlbumPreview' | 'VideoPreviewProgress' | 'MediaPreview'>(
  name: Name,
) => (isMemberOrGuest() ? name : (`Register${name}` as const));
