import { reaction } from 'mobx';
import { useEffect } from 'react';
import { useLatest } from './useLatest';

/**
 * Calls `onChange` after each change of an observable property, such as an event, while the component is
 * mounted.
 */
export function useChange<Owner extends object, Key extends keyof Owner>(
  owner: Owner,
  key: Key,
  onChange: (value: Owner[Key], before: Owner[Key] | undefined) => unknown,
): void {
  const latest = useLatest(onChange);
  useEffect(
    () =>
      reaction(
        () => owner[key],
        (value, before) => latest.current(value, before),
      ),
    [owner, key],
  );
}
