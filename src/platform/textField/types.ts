import type { TextInput, TextInputProps } from 'react-native';

/** What a text field of several lines does differently from device to device. */
export interface TextField {
  /** Props that make Return send the text. On Android, Return starts a new line instead. */
  returnSends(send: () => void): TextInputProps;
  /** Props for a control beside a field: a touch on it doesn't close the keyboard. */
  readonly keepsKeyboard: object;
  /**
   * Props for the field itself: its clicks don't reach its parents, such as a page that hides the keyboard.
   */
  readonly keepsTouch: object;
  /** Whether an input method is composing a word. The field's text may not be changed meanwhile. */
  isComposing(change: object): boolean;
  moveCursor(field: TextInput, to: number): void;
}
