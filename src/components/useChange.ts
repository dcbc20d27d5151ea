import { reaction } from 'mobx';
import { useEffect } from 'react';
import { useLatest } from './useLatest';

/** Hears each change of something observable, such as an event, for as long as the component stands. */
export function useChange<Owner extends object, Key extends keyof Owner>(
  owner: Owner,
  key: Key,
  hear: (value: Owner[Key], before: Owner[Key] | undefined) => unknown,
): void {
  const latest = useLatest(hear);
  useEffect(
    () =>
      reaction(
        () => owner[key],
        (value, before) => latest.current(value, before),
      ),
    [owner, key],
  );
}
