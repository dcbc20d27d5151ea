import { cursorAfter } from './cursor';
import type { TextField } from './types';

/**
 * What was typed last, and where the cursor was. Some fields change what was typed: they add a sign to an
 * amount, or remove forbidden characters from a name. Browsers then move the cursor to the end, and this
 * module moves it back. The first listener runs before React handles the event, the second one after React
 * has written the new text.
 */
let typed: { text: string; cursor: number } | undefined;
const fieldOf = ({ target }: Event) => target as HTMLInputElement | HTMLTextAreaElement;
addEventListener(
  'input',
  (event) => {
    const { value: text, selectionStart: cursor } = fieldOf(event);
    typed = cursor === null || (event as InputEvent).isComposing ? undefined : { text, cursor };
  },
  true,
);
addEventListener('input', (event) => {
  const field = fieldOf(event);
  if (!typed || field.value === typed.text || field !== document.activeElement) return;
  const place = cursorAfter(typed.text, typed.cursor, field.value);
  field.setSelectionRange(place, place);
});

export const textField: TextField = {
  returnSends: (send) => ({
    onKeyPress(event) {
      const key = event.nativeEvent as unknown as KeyboardEvent;
      // While an input method is composing, Return chooses a word. Safari then reports the key code 229.
      if (key.key !== 'Enter' || key.shiftKey || key.isComposing || key.keyCode === 229) return;
      event.preventDefault();
      send();
    },
  }),
  keepsKeyboard: { onMouseDown: (event: MouseEvent) => event.preventDefault() },
  keepsTouch: { onClick: (event: MouseEvent) => event.stopPropagation() },
  isComposing: (change) => (change as InputEvent).isComposing,
  moveCursor: (field, to) => (field as unknown as HTMLTextAreaElement).setSelectionRange(to, to),
};
