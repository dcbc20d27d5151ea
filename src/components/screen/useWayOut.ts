import { useEffect } from 'react';
import { backButton } from '../../platform/backButton';
import { askBeforeLeaving, type Question } from '../../services/overlay/leaving';
import { useLatest } from '../useLatest';
import { useOneAtATime } from '../useOneAtATime';
import { useBackKey } from './useBackKey';
import { useScreen } from './useScreen';

/** Asks before the page is lost to a push that opens another one, or to the browser that loads it anew. */
export function useHeldPage(question: Question | false): void {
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
 * Answers how a page is left by its own button. As long as there is a question, that is asked first, whichever way the
 * member goes: by the back key, to the page of a push, or by loading the browser's page anew.
 */
export function useWayOut(question: Question | false, leave?: () => unknown): () => Promise<void> {
  const screen = useScreen();
  const once = useOneAtATime(); // the back key doesn't wait, as buttons do
  const go = () =>
    once(async () => {
      if (!question || (await question())) await (leave ?? screen.close)();
    });
  useBackKey(go, question !== false);
  useHeldPage(question);
  return go;
}
