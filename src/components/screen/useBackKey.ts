import { useEffect } from 'react';
import { backButton } from '../../platform/backButton';
import { useLatest } from '../useLatest';
import { useScreen } from './useScreen';

/** Calls `press` for the phone's back key while the page is in front, instead of closing the page. */
export function useBackKey(press: () => void, isWanted = true): void {
  const screen = useScreen();
  const latest = useLatest(press);
  useEffect(() => {
    if (!isWanted) return;
    return backButton.listen(() => {
      const isOurs = screen.isFront();
      if (isOurs) latest.current();
      return isOurs;
    });
  }, [screen, isWanted]);
}
