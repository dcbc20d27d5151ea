import { Platform } from 'react-native';
import type { TextField } from './types';

export const textField: TextField = {
  // Keyboards of Android label the key as a line break, whatever it is asked to do.
  returnSends: (send) =>
    Platform.OS === 'ios'
      ? { submitBehavior: 'submit', onSubmitEditing: send }
      : { submitBehavior: 'newline' },
  keepsKeyboard: {},
  keepsTouch: {},
  isComposing: () => false, // phones' keyboards keep unfinished words to themselves
  moveCursor: (field, to) => field.setSelection(to, to),
};
