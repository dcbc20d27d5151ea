import type { Pages } from '../routes';

/** Development builds only. */
const pages: Pages = __DEV__ ? { Gallery: { load: () => import('./Gallery') } } : {};

export default pages;
