import { loadCode } from '../codeUpdate/loadCode';

/** The code that converts films and sound. It is large, and most visits don't need it. */
export const loadConverter = () => loadCode(() => import('./converter.web'));
