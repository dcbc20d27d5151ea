export { ownSupport as support } from './own';
