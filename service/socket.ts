import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { Backend } from './backend';
import { sendToClub } from './chat/club';
import { sendToParty } from './chat/party';
import { passCall, passReply } from './chat/pass';
import { sendPrivate } from './chat/private';
import { fetchWorld, sendToWorld } from './chat/world';
import type { Member } from './state';

type Acknowledge = (result?: unknown) => void;

/** The events that a device may send. What a handler returns goes back as the acknowledgement. */
const handlers: Record<string, (backend: Backend, me: Member, data: never) => unknown> = {
  'private msg': sendPrivate,
  'club msg': sendToClub,
  'world msg2': sendToWorld,
  'worldchat:fetch': fetchWorld,
  'party:message': sendToParty,
  'space msg': passReply,
  rtc: passCall,
};

export function socketServer(backend: Backend, http: HttpServer): Server {
  const { post } = backend;
  const memberOf = (query: { token?: unknown }) => backend.memberByToken(String(query.token || '-'));

  const server = new Server(http, {
    cors: { origin: '*' },
    maxHttpBufferSize: 10_000_000,
    // Clients give up a connection that was silent for 15 seconds.
    pingInterval: 10_000,
    // Tests can make the service refuse a member's connections. To phones, that looks like a bad network.
    allowRequest: (request, decide) => {
      const query = Object.fromEntries(new URL(request.url ?? '', 'http://x').searchParams);
      const member = memberOf(query);
      decide(null, !member || !post.trouble(member.id).refuse);
    },
  });

  server.use((socket, next) =>
    memberOf(socket.handshake.query) ? next() : next(new Error('401 Unauthorized')),
  );
  server.on('connection', (socket) => {
    const me = memberOf(socket.handshake.query);
    if (!me) return void socket.disconnect(true);
    handleEvents(backend, me.id, socket);
    post.open(me.id, socket);
    socket.on('disconnect', () => {
      const member = backend.state.members[me.id];
      if (member) member.seen = backend.clock.now();
    });
  });
  return server;
}

function handleEvents(backend: Backend, id: string, socket: Socket): void {
  for (const [event, handle] of Object.entries(handlers))
    socket.on(event, (data: unknown, acknowledge?: Acknowledge) => {
      const trouble = backend.post.trouble(id);
      if (trouble.loseRequest > 0) {
        trouble.loseRequest--;
        return void trouble.lost.push(data);
      }
      let result: unknown;
      try {
        result = handle(backend, backend.member(id), data as never);
      } catch (failure) {
        backend.log(`"${event}" from ${id}: ${failure}`);
        return;
      }
      backend.store.changed();
      // Clients don't wait for the acknowledgement of a fetch: the messages come as events of their own.
      if (trouble.loseAnswer > 0 && event !== 'worldchat:fetch') trouble.loseAnswer--;
      else if (typeof acknowledge === 'function') acknowledge(result);
    });
}
