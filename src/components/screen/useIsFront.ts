import { NavigationContext } from '@react-navigation/native';
import { useContext, useState } from 'react';
import { useScreen } from './useScreen';

/** Pages below and tabs beside stay alive: whether this one is what the member sees. */
export function useIsFront(): boolean {
  const [isFront, setIsFront] = useState(useContext(NavigationContext)?.isFocused() ?? true);
  useScreen({ onFocus: () => setIsFront(true), onBlur: () => setIsFront(false) });
  return isFront;
}
