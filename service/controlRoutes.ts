import type { FastifyInstance } from 'fastify';
import type { Control, SocketAction } from './control';
import type { Fault } from './faults';

interface Told {
  query: Record<string, string>;
  body: never;
  id: string;
}

export function controlRoutes(server: FastifyInstance, control: Control): void {
  const calls: Record<string, (told: Told) => unknown> = {
    'GET /members': () => control.members(),
    'GET /applicants': () => control.applicants(),
    'POST /members/:id': ({ id, body }) => control.change(id, body),
    'GET /sms': ({ query }) => control.sms(query.mobile),
    'POST /reset': () => control.reset(),
    'POST /as/:id/message': ({ id, body }) => control.message(id, body),
    'GET /messages': ({ query }) => control.messages(query.a, query.b),
    'POST /faults': ({ body }) => control.faults(body as Fault),
    'DELETE /faults': () => control.noFaults(),
    'POST /sockets': ({ body }) => {
      const { user, action } = body as { user: string; action: SocketAction };
      control.sockets(String(user), action);
    },
    'POST /clock': ({ body }) => control.clock(body),
    'POST /event': ({ body }) => control.event(body),
    'GET /waiting': ({ query }) => control.waiting(query.user),
    'GET /support': () => control.support(),
    'POST /support/:id': ({ id, body }) => control.answer(id, body),
    'GET /reports': () => control.reports(),
    'POST /clubs/:id': ({ id, body }) => control.club(id, body),
    'POST /world': ({ body }) => control.world(body),
    'POST /members/:id/card': ({ id, body }) => control.buyCard(id, body),
    'POST /members/:id/top-up': ({ id, body }) => control.topUp(id, body),
    'GET /reviews': () => control.reviews(),
    'POST /reviews': ({ body }) => control.review(body),
    'POST /payouts': ({ body }) => control.payouts(body),
    'POST /coupons': ({ body }) => control.coupon(body),
    'GET /cards': () => control.cards(),
    'POST /cards': ({ body }) => control.card(body),
    'POST /settings': ({ body }) => control.settings(body),
    'POST /members/:id/sign-out': ({ id }) => control.signOut(id),
  };
  // So that nobody has to look them up here.
  calls['GET /'] = () => Object.keys(calls);
  for (const [route, answer] of Object.entries(calls)) {
    const [method, path] = route.split(' ');
    server.route({
      method: method as 'GET',
      url: `/control${path}`,
      handler: async ({ query, body, params }, reply) => {
        const told = { query, body: body ?? {}, id: (params as { id: string }).id } as Told;
        return reply.send(answer(told) ?? {});
      },
    });
  }
}
