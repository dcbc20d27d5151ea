export * from './enums';
export * from './Party';
export * from './PartyChatInfo';
export * from './partyNews';
