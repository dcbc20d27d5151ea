/** Tests render no pictures, so there is no cache either. */
export { pictureCache } from './index.web';
