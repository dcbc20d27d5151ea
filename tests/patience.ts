import { vi } from 'vitest';
import { patience } from './node.mts';

/** `vi.waitFor` gives up after a second; a busy machine needs longer. */
const { waitFor } = vi;
vi.waitFor = (check, options = patience) => waitFor(check, options);
