import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

const headingHeight = 50;

/** Whether a page's large heading has scrolled away, so that the bar is to show it. */
export function useScrolled() {
  const [scrolled, setScrolled] = useState(false);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setScrolled(nativeEvent.contentOffset.y > headingHeight);
  return [scrolled, onScroll] as const;
}
