import type { BackButton } from './types';

const listeners: (() => boolean)[] = [];
const handled = () => [...listeners].some((listener) => listener());

/**
 * One spare entry in the browser's history stands in for the phone's back button: Back takes it away, and it is
 * put back as long as the app goes on.
 */
const onSpare = () => Boolean(history.state?.spare);
const arm = () => {
  if (!onSpare()) history.pushState({ spare: true }, '');
};

function closeApp(): void {
  history.go(onSpare() ? -2 : -1);
  setTimeout(arm, 500); // still here: the browser had no earlier page
}

arm();
addEventListener('popstate', () => {
  if (handled()) arm();
  else closeApp();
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
};
