import { openAbove } from '../../core/ui';

export function openHomePage(userID?: string | number | null): void {
  if (userID) openAbove('HomePage', { userID: String(userID) });
}
