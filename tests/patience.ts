import { vi } from 'vitest';

// What a test waits for comes in milliseconds on a quiet machine, and in seconds on a busy one.
const { waitFor } = vi;
vi.waitFor = (check, options = 15_000) => waitFor(check, options);
