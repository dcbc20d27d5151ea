/** Nothing is drawn here. */
export { pictureCache } from './index.web';
