import { Keyboard, Platform } from 'react-native';

/** iOS reports the keyboard early enough to move along with it, Android only when it is there. */
const events =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

export const keyboard = {
  watch(listener: (shown: boolean) => void): void {
    Keyboard.addListener(events[0], () => listener(true));
    Keyboard.addListener(events[1], () => listener(false));
  },
};
