import type { TextInput, TextInputProps } from 'react-native';

/** What a text field of several lines does differently from device to device. */
export interface TextField {
  /** Makes Return send where people expect it; elsewhere it breaks the line. */
  returnSends(send: () => void): TextInputProps;
  /** For a control beside a field: a touch on it leaves the keyboard where it is. */
  readonly keepsKeyboard: object;
  /** For the field itself: a touch on it isn't one on what it lies in, such as a page that hides the keyboard. */
  readonly keepsTouch: object;
  /** An input method puts a word together, with signs that go when it is chosen: nothing may be changed meanwhile. */
  isComposing(change: object): boolean;
  moveCursor(field: TextInput, to: number): void;
}
