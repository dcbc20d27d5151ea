import { vi } from 'vitest';
import { patience } from './node.mts';

const { waitFor } = vi;
vi.waitFor = (check, options = patience) => waitFor(check, options);
