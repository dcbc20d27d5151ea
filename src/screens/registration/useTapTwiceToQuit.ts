import { useRef } from 'react';
import { useBackKey } from '../../components/screen/useBackKey';
import { steadyNow } from '../../core/steadyNow';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { backButton } from '../../platform/backButton';

const together = 2000;

/** On a page that nothing lies behind: the first press of the back button warns, a second one closes the app. */
export function useTapTwiceToQuit(): void {
  const last = useRef(Number.NEGATIVE_INFINITY);
  useBackKey(() => {
    const now = steadyNow();
    if (now - last.current < together) backButton.closeApp();
    else ui.toast(translate('ExitApplication'));
    last.current = now;
  });
}
