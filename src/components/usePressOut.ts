import type { PressableProps } from 'react-native';

type PressOut = PressableProps['onPressOut'];

/** What ends a press: the finger is lifted, or has left the control. */
export const usePressOut = (onPressOut: PressOut): Pick<PressableProps, 'onPressOut' | 'onPressMove'> => ({
  onPressOut,
});
