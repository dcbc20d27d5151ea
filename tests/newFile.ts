import { vi } from 'vitest';
import { patience } from './node.mts';

// Test files share processes: starting Node.js and loading the packages would take longer than most tests.
// Before each file, this removes what the one before has left.
vi.useRealTimers();
vi.unstubAllGlobals();
vi.unstubAllEnvs();
delete process.env.CORVIDA_FOLDER;
vi.resetModules();

/** `vi.waitFor` gives up after a second; a busy machine needs longer. */
const { waitFor } = vi;
vi.waitFor = (check, options = patience) => waitFor(check, options);
