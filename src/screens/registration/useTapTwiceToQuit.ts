import { useEffect } from 'react';
import { useScreen } from '../../components/screen/useScreen';
import { steadyNow } from '../../core/steadyNow';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { backButton } from '../../platform/backButton';

const together = 2000;

/** On a page that nothing lies behind: the first press of the back button warns, a second one closes the app. */
export function useTapTwiceToQuit(): void {
  const screen = useScreen();
  useEffect(() => {
    let last = Number.NEGATIVE_INFINITY;
    return backButton.listen(() => {
      if (!screen.isFront()) return false;
      const now = steadyNow();
      if (now - last < together) backButton.closeApp();
      else ui.toast(translate('ExitApplication'));
      last = now;
      return true;
    });
  }, [screen]);
}
