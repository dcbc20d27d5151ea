import type { TextInput, TextInputProps } from 'react-native';

/** What a text field of several lines does differently from device to device. */
export interface TextField {
  /** Makes Return send where people expect it; elsewhere it breaks the line. */
  returnSends(send: () => void): TextInputProps;
  /** For a control beside a field: a touch on it leaves the keyboard where it is. */
  readonly keepsKeyboard: object;
  /** For the field itself: its clicks don't reach its parents, such as a page that hides the keyboard. */
  readonly keepsTouch: object;
  /** Whether an input method is composing a word. The field's text may not be changed meanwhile. */
  isComposing(change: object): boolean;
  moveCursor(field: TextInput, to: number): void;
}
