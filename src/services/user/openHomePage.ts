import { ui } from '../../core/ui';

export function openHomePage(userID?: string | number | null): void {
  if (userID) ui.openAbove('HomePage', { userID: String(userID) });
}
