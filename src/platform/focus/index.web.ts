import type { Focus } from './types';

export const focus: Focus = {
  enter(view) {
    const before = document.activeElement;
    const node = view as HTMLElement | null;
    // A field that takes the keyboard with it has been quicker.
    if (!node?.contains(before)) node?.focus({ preventScroll: true });
    return () => {
      const now = document.activeElement;
      const taken = now && now !== document.body && !node?.contains(now);
      if (!taken && before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  },
  // What appears with the role "alert" is read by itself.
  say: () => {},
};
