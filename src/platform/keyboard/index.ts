import { Keyboard, Platform } from 'react-native';

/**
 * The events that report the phone's keyboard: on iOS early enough to move along with it, on Android only
 * when it is there.
 */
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
