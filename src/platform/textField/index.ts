import { Platform } from 'react-native';
import type { TextField } from './types';

export const textField: TextField = {
  // On Android, the Return key always shows the symbol for a new line, so it starts one.
  returnSends: (send) =>
    Platform.OS === 'ios'
      ? { submitBehavior: 'submit', onSubmitEditing: send }
      : { submitBehavior: 'newline' },
  keepsKeyboard: {},
  keepsTouch: {},
  isComposing: () => false, // phones report only finished words, not those that an input method is composing
  moveCursor: (field, to) => field.setSelection(to, to),
};
