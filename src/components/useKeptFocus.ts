import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { focus } from '../platform/focus';

/**
 * For a view that stays mounted while another one is shown in its place: when it is shown again, the focus
 * returns to where it was in it. Pass the result as `ref`.
 */
export function useKeptFocus(isShown: boolean) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    if (isShown) focus.comeBack(view.current);
  }, [isShown]);
  return view;
}
