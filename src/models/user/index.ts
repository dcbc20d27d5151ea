export * from './SelfInfo';
export * from './UserBase';
