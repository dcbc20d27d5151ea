export * from './enums';
export * from './PartyChatInfo';
