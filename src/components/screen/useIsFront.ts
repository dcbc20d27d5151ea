import { NavigationContext } from '@react-navigation/native';
import { useContext, useState } from 'react';
import { useScreen } from './useScreen';

/** Whether this page is the one that the member sees. Pages below it and tabs beside it stay mounted. */
export function useIsFront(): boolean {
  const [isFront, setIsFront] = useState(useContext(NavigationContext)?.isFocused() ?? true);
  useScreen({ onFocus: () => setIsFront(true), onBlur: () => setIsFront(false) });
  return isFront;
}
