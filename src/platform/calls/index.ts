import type { Calls } from './types';

const missing = (): never => {
  throw new Error('This device carries no calls');
};

/** The phone's builds hold nothing yet that carries pictures from phone to phone: the app says so. */
export const calls: Calls = {
  available: false,
  getLocalStream: missing,
  connect: missing,
  ring: missing,
  keepAwake: missing,
  onQuit: missing,
};
