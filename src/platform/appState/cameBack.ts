import { appState } from './index';

/** Who comes back from another app by himself brings no answer from it: it would be here by then. */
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
