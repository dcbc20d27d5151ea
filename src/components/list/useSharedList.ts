import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { Id } from '../../api/types';
import { sameId } from '../../core/sameId';
import { useLoadOfPage } from '../loadsOfPage';

interface SubjectList {
  subject: Id | null | undefined;
  loadFor(subject: Id): unknown;
}

/**
 * Loads a list that belongs to `id`, such as the bets of one draw. Several open pages may share the list in
 * the store: the page that comes to the front loads it again if another page has loaded it for another `id`.
 */
export function useSharedList(paged: SubjectList, id: Id | undefined): void {
  const asked = useRef<Id>(undefined);
  useLoadOfPage(() => id !== undefined && paged.loadFor(id));
  useFocusEffect(
    useCallback(() => {
      if (id === undefined || (asked.current === id && sameId(id, paged.subject))) return;
      asked.current = id;
      paged.loadFor(id);
    }, [paged, id]),
  );
}
