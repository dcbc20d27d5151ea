import { network } from '../network';

/**
 * Milliseconds without progress after which a transfer has failed. A bad connection may pause, and buffers
 * hide the progress of a slow one.
 */
const longestSilence = 120_000;

/**
 * Calls `end` when an upload or a download can't succeed any more: the phone has lost its network, or the
 * caller hasn't reported progress with `moved` for long. A broken connection causes no error by itself.
 */
export function watchTransfer(end: () => void) {
  let silence: ReturnType<typeof setTimeout> | undefined;
  const moved = () => {
    clearTimeout(silence);
    silence = setTimeout(end, longestSilence);
  };
  moved();
  let wasConnected = false; // a transfer may begin before the phone has a network
  const stop = network.watch((isConnected) => {
    if (wasConnected && !isConnected) end();
    wasConnected = isConnected;
  });
  return {
    moved,
    over() {
      clearTimeout(silence);
      stop();
    },
  };
}
