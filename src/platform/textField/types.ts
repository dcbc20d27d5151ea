import type { TextInput, TextInputProps } from 'react-native';

/** What a text field of several lines does differently from device to device. */
export interface TextField {
  /** Makes Return send where people expect it; elsewhere it breaks the line. */
  returnSends(send: () => void): TextInputProps;
  /** For a control beside a field: a touch on it leaves the keyboard where it is. */
  readonly keepsKeyboard: object;
  moveCursor(field: TextInput, to: number): void;
}
