import { useEffect } from 'react';
import { backButton } from '../../platform/backButton';
import { askBeforeLeaving, type Question } from '../../services/overlay/leaving';
import { useLatest } from '../useLatest';
import { useOneAtATime } from '../useOneAtATime';
import { useBackKey } from './useBackKey';
import { useScreen } from './useScreen';

/** Asks `question` before a notification opens another page. Before a reload, the browser asks by itself. */
export function useAskBeforeLeaving(question: Question | false): void {
  const screen = useScreen();
  const asks = question !== false;
  const latest = useLatest(question);
  useEffect(() => {
    if (!asks) return;
    const ends = [askBeforeLeaving(async () => !latest.current || latest.current()), backButton.holdPage()];
    screen.allowSwipe(false);
    return () => {
      for (const end of ends) end();
      screen.allowSwipe(true);
    };
  }, [asks, screen]);
}

/**
 * Returns the function by which a page's own button leaves the page. If there is a `question`, it is asked
 * first: for this button, for the back key, and before a notification opens another page.
 */
export function useLeavePage(question: Question | false, leave?: () => unknown): () => Promise<void> {
  const screen = useScreen();
  const once = useOneAtATime(); // the back key can be pressed again while the question is open
  const go = () =>
    once(async () => {
      if (!question || (await question())) await (leave ?? screen.close)();
    });
  useBackKey(go, question !== false);
  useAskBeforeLeaving(question);
  return go;
}
