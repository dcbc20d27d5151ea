import { socketsWith } from './client';

export const sockets = socketsWith((handler) => handler);
