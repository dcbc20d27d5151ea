import { appState } from './index';

/**
 * Resolves to `undefined` three seconds after the member has come back from another app. Callers race it
 * against that app's result, which would have arrived by then.
 */
export const cameBack = () =>
  new Promise<undefined>((resolve) => {
    let wasAway = false;
    const stop = appState.watch((state) => {
      wasAway ||= state === 'background';
      if (!wasAway || state !== 'active') return;
      stop();
      setTimeout(resolve, 3000);
    });
  });
