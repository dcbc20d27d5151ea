import type { BackButton } from './types';

const listeners: (() => boolean)[] = [];
const handled = () => [...listeners].some((listener) => listener());

/**
 * Spare entries in the browser's history stand in for the phone's back button: Back takes one away. There are
 * several, because Back may be pressed again before the app has handled the first press. New entries are
 * added at a click: browsers skip those that a page adds by itself.
 */
const maxSpares = 8;
const spares = (): number => Number(history.state?.spares ?? 0);
let sparesBefore = 0;

function fillUp(): void {
  while (spares() < maxSpares) history.pushState({ spares: spares() + 1 }, '');
  sparesBefore = maxSpares;
}

function closeApp(): void {
  history.go(-spares() - 1);
  // If the browser had no earlier page, the app is still open, and needs history entries for the Back button.
  setTimeout(fillUp, 500);
}

fillUp();
addEventListener('click', fillUp, true);
addEventListener('popstate', () => {
  const isForward = spares() > sparesBefore;
  sparesBefore = spares();
  if (isForward) return;
  if (!handled()) closeApp();
  else if (!sparesBefore) fillUp();
});
addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape' && !event.isComposing) handled();
  },
  true, // listens in the capture phase, because text fields stop their key events
);

export const backButton: BackButton = {
  listen(listener) {
    listeners.unshift(listener);
    return () => {
      const at = listeners.indexOf(listener);
      if (at >= 0) listeners.splice(at, 1);
    };
  },
  closeApp,
  holdPage() {
    const hold = (event: Event) => event.preventDefault();
    addEventListener('beforeunload', hold);
    return () => removeEventListener('beforeunload', hold);
  },
};
