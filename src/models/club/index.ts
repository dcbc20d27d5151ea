export * from './adventureGame';
export * from './ClubChatHistory';
export * from './ClubInfo';
export * from './ClubMsg';
export * from './ClubTask';
export * from './enums';
