import type { TextField } from './types';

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
