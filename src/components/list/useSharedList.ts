import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { Id } from '../../api/types';
import { sameId } from '../../utils/sameId';
import { useLoadOfPage } from '../loadsOfPage';

interface SubjectList {
  subject: Id | null | undefined;
  loadFor(subject: Id): unknown;
}

/**
 * Loads a list about one member, one draw or one entry. All pages of a kind share the list: the page that
 * comes to the front loads it again if another one has loaded something else meanwhile.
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
