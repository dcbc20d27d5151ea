import type { FastifyInstance } from 'fastify';
import type { Control, SocketAction } from './control';
import type { Fault } from './faults';
import { isFromThisMachine } from './http';
import { Refusal } from './refusal';

interface ControlRequest {
  query: Record<string, string>;
  body: never;
  id: string;
}

type Handler = (sent: ControlRequest) => unknown;

/** For each route: the parameters it takes ("?" marks optional ones), and its handler. */
const callsOf = (control: Control): Record<string, [takes: string, handler: Handler]> => ({
  'GET /members': ['', () => control.members()],
  'GET /applicants': ['', () => control.applicants()],
  'POST /members/:id': [
    'diamond? ticket? vip? audit? reason? banned? blocks? follows? flag_tourist_new? flag_tourist_expire?',
    ({ id, body }) => control.change(id, body),
  ],
  'POST /members/:id/top-up': ['diamonds channel? tips?', ({ id, body }) => control.topUp(id, body)],
  'POST /members/:id/card': ['grade?', ({ id, body }) => control.buyCard(id, body)],
  'POST /members/:id/sign-out': ['', ({ id }) => control.signOut(id)],
  'GET /sms': ['mobile', ({ query }) => control.sms(query.mobile)],
  'POST /as/:id/message': ['to text', ({ id, body }) => control.message(id, body)],
  'GET /messages': ['a b', ({ query }) => control.messages(query.a, query.b)],
  'GET /support': ['', () => control.support()],
  'POST /support/:id': ['text? log?', ({ id, body }) => control.answer(id, body)],
  'GET /reviews': ['', () => control.reviews()],
  'POST /reviews': ['approved reason? id? kind? user? subject?', ({ body }) => control.review(body)],
  'POST /payouts': ['user result', ({ body }) => control.payouts(body)],
  'POST /coupons': ['user merchant?', ({ body }) => control.coupon(body)],
  'GET /cards': ['', () => control.cards()],
  'POST /cards': ['grade?', ({ body }) => control.card(body)],
  'GET /clubs': ['', () => control.clubs()],
  'POST /clubs/:id': [
    'name? notice? flag_chat? flag_freeze? flag_privacy? flag_super_club? flag_super_club_video?',
    ({ id, body }) => control.club(id, body),
  ],
  'POST /world': ['status pos?', ({ body }) => control.world(body)],
  'POST /settings': ['reviewAfter? diamondsPerYuan?', ({ body }) => control.settings(body)],
  'POST /clock': ['by? at?', ({ body }) => control.clock(body)],
  'POST /event': ['event to? data? raw?', ({ body }) => control.event(body)],
  'GET /waiting': ['user', ({ query }) => control.waiting(query.user)],
  'POST /faults': [
    'path method? status? body? delay? lose? late? times?',
    ({ body }) => control.faults(body as Fault),
  ],
  'DELETE /faults': ['', () => control.noFaults()],
  'POST /sockets': [
    'user action',
    ({ body }) => {
      const { user, action } = body as { user: string; action: SocketAction };
      control.sockets(String(user), action);
    },
  ],
  'GET /reports': ['', () => control.reports()],
  'POST /reset': ['', () => control.reset()],
});

/** Throws for missing and unknown parameters: a misspelt one would otherwise have no effect. */
function checkParameters(takes: string, sent: object): void {
  const names = takes.split(/\s+/);
  const isKnown = (name: string) => names.includes(name) || names.includes(`${name}?`);
  const unknown = Object.keys(sent).filter((name) => !isKnown(name));
  const missing = names.filter((name) => name && !name.endsWith('?') && !(name in sent));
  if (unknown.length) throw new Refusal(`Unknown: ${unknown.join(' ')}. It takes: ${names.join(' ')}`, 400);
  if (missing.length) throw new Refusal(`Missing: ${missing.join(' ')}`, 400);
}

/** Adds the routes of `/control`. Only programs on this machine can use them, not phones in its network. */
export function controlRoutes(server: FastifyInstance, control: Control): void {
  server.register(async (own) => {
    // This hook runs only for the routes of `/control`. To check paths instead would be unsafe: a path can be
    // written in many ways.
    own.addHook('onRequest', async (request, reply) => {
      if (!isFromThisMachine(request)) return reply.code(403).send({ error_message: 'Not From Here' });
    });
    addCalls(own, control);
  });
}

function addCalls(server: FastifyInstance, control: Control): void {
  const calls = callsOf(control);
  // `GET /control/` lists all calls with their parameters.
  calls['GET /'] = ['', () => Object.entries(calls).map(([route, [takes]]) => `${route} ${takes}`.trim())];
  for (const [route, [takes, handler]] of Object.entries(calls)) {
    const [method, path] = route.split(' ');
    server.route({
      method: method as 'GET',
      url: `/control${path}`,
      handler: async ({ query, body, params }, reply) => {
        checkParameters(takes, { ...(query as object), ...(body as object) });
        const sent = { query, body: body ?? {}, id: (params as { id: string }).id } as ControlRequest;
        return reply.send(handler(sent) ?? {});
      },
    });
  }
}
