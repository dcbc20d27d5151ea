import { useRef } from 'react';
import { ownChanges } from '../core/ownChanges';
import { useScreen } from './screen/useScreen';
import { useChange } from './useChange';
import { useLatest } from './useLatest';

/**
 * Calls `again` when the page comes back to the front, if something has changed for the member at the service
 * since she left it, and in front when a notice tells of a change, or one of hers ends only after her return.
 * What she changes on the page itself, the page shows without loading again.
 */
export function useOwnChanges(again: () => unknown): void {
  const latest = useLatest(again);
  const seen = useRef(ownChanges.count);
  const check = () => {
    if (seen.current === ownChanges.count) return;
    seen.current = ownChanges.count;
    latest.current();
  };
  const screen = useScreen({
    onFocus: check,
    onBlur() {
      seen.current = ownChanges.count;
    },
  });
  useChange(ownChanges, 'late', () => screen.isFront() && check());
}
