import { cursorAfter } from './cursor';
import type { TextField } from './types';

/**
 * Some fields show something else than was typed: an amount with its sign, a name without what it may not
 * hold. A browser then moves the cursor to the end, and this moves it back. When the event reaches the window
 * for the second time, React has written the new text.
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
      // While an input method is composing, Return chooses a word; 229 is how Safari says so.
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
