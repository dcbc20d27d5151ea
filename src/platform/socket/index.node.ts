import { life } from '../life/index.node';
import { socketsWith } from './client';
import type { Sockets } from './types';

const guarded = socketsWith((handler) => (...args) => {
  if (!life.ended) handler(...args);
});

export const sockets: Sockets = {
  create(url, query, limit) {
    const socket = guarded.create(url, query, limit);
    if (life.ended) socket.open = () => {}; // a killed client would replace the connection of the next one
    life.atEnd(() => socket.close());
    return socket;
  },
};
