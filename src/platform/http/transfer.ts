import { network } from '../network';

/** Milliseconds: a bad line may pause, and buffers hide how far a slow one has come. */
const patience = 120_000;

/**
 * Ends a file's way over the network once it can't arrive any more. A broken line doesn't say so, and somebody waits:
 * the phone has lost its network, or nothing has `moved` for long.
 */
export function watchTransfer(end: () => void) {
  let silence: ReturnType<typeof setTimeout> | undefined;
  const moved = () => {
    clearTimeout(silence);
    silence = setTimeout(end, patience);
  };
  moved();
  let wasConnected = false; // only a network that goes ends it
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
