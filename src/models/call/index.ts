export * from './enums';
export * from './records';
export { VideoCallGift } from './VideoCallGift';
export { VideoSession } from './VideoSession';
