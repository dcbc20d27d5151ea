export { socketClubMsgPolyfill } from './socketClubMsgPolyfill';
export { socketPartyMsgPolyfill } from './socketPartyMsgPolyfill';
export { socketPrivateMsgPolyfill } from './socketPrivateMsgPolyfill';
export { socketWorldMsgPolyfill } from './socketWorldMsgPolyfill';
