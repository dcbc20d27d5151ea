import type { BackButton } from './types';

const listeners: (() => boolean)[] = [];
const handled = () => [...listeners].some((listener) => listener());

/**
 * Spare entries in the browser's history stand in for the phone's back button: Back takes one away. There are
 * several, as Back may be pressed again before the app has answered; and they are filled up by touches, as browsers
 * pass over entries that a page makes while nobody touches it.
 */
const most = 8;
const spares = (): number => Number(history.state?.spares ?? 0);
let before = 0;

function fillUp(): void {
  while (spares() < most) history.pushState({ spares: spares() + 1 }, '');
  before = most;
}

function closeApp(): void {
  history.go(-spares() - 1);
  setTimeout(fillUp, 500); // still here: the browser had no earlier page
}

fillUp();
addEventListener('click', fillUp, true);
addEventListener('popstate', () => {
  const isForward = spares() > before;
  before = spares();
  if (isForward) return;
  if (!handled()) closeApp();
  else if (!before) fillUp();
});
addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape' && !event.isComposing) handled();
  },
  true, // text fields keep their keys to themselves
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
