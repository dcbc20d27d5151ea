export * from './Chat';
export * from './ChatSystemMsgType';
export * from './content';
export * from './EmojItem';
export * from './enums';
export * from './PrivateChatHistory';
export * from './packet';
export * from './SpaceChat';
