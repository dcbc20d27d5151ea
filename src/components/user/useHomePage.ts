import { useState } from 'react';
import { ui } from '../../core/ui';

/** Opens a member's page above this one, even if the same page lies further down. A double tap opens it once. */
export function useHomePage(): (userID: string) => void {
  const [shown] = useState(Date.now);
  return (userID) => ui.open('HomePage', { userID }, `HomePage${userID}_${shown}`);
}
