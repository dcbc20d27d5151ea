export * from './enums';
export * from './records';
export { VideoCallGift } from './VideoCallGift';
