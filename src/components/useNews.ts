import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import { type EventConfig, eventConfig } from '../core/eventConfig';

/** Hears of every change of something observable, as long as the component stands. */
export function useChange<Value>(watched: () => Value, hear: (value: Value) => unknown): void {
  const latest = useRef({ watched, hear });
  latest.current = { watched, hear };
  useEffect(
    () =>
      reaction(
        () => latest.current.watched(),
        (value) => void latest.current.hear(value),
      ),
    [],
  );
}

type News = Exclude<keyof EventConfig, `emit${string}` | `clear${string}` | 'accountChangeData'>;

/** Hears what other parts of the app tell: `useNews('clubEvent', (event) => …)`. */
export const useNews = <Name extends News>(
  name: Name,
  hear: (news: NonNullable<EventConfig[Name]>) => unknown,
): void =>
  useChange(
    () => eventConfig[name],
    (news) => news && hear(news),
  );
