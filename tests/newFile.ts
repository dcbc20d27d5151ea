import { vi } from 'vitest';

// Test files share processes: starting Node.js and loading the packages would take longer than most tests.
// Before each file, this removes what the one before has left.
vi.useRealTimers();
vi.unstubAllGlobals();
vi.unstubAllEnvs();
delete process.env.CORVIDA_FOLDER;
vi.resetModules();
