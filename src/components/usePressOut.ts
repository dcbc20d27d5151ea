import type { PressableProps } from 'react-native';

type PressOut = PressableProps['onPressOut'];

/** Props that call `onPressOut` when a press ends: the finger is lifted, or has left the control. */
export const usePressOut = (onPressOut: PressOut): Pick<PressableProps, 'onPressOut' | 'onPressMove'> => ({
  onPressOut,
});
