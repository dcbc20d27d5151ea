import multipart from '@fastify/multipart';
import Fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import type { Backend } from './backend';
import { type Faults, injectFaults } from './faults';
import { Refusal } from './refusal';
import { publicRoutes, routes } from './routes';
import type { Member } from './state';

const isLocalhost = (host = '') => /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host);

/** Whether the request comes from another web site, which a developer has open in the browser. */
function isForeign({ headers: { origin, host } }: FastifyRequest): boolean {
  const page = origin?.replace(/^https?:\/\//, '');
  return page !== undefined && !isLocalhost(page) && page !== host;
}

/**
 * Whether a program on this machine sends the request. The host must be "localhost", because a web site can
 * point a host name of its own at this machine. Requests that a proxy has forwarded come from elsewhere.
 */
export const isFromThisMachine = ({ headers, socket }: FastifyRequest): boolean =>
  isLocalhost(headers.host) &&
  /^(::ffff:)?127\.|^::1$/.test(socket.remoteAddress ?? '') &&
  !headers.forwarded &&
  !headers['x-forwarded-for'];

/** CORS headers: the app's pages come from another port, and read the service's time from a header. */
const crossOrigin = {
  'access-control-allow-origin': '*',
  'access-control-expose-headers': 'X-Server-Time',
};
const preflight = {
  'access-control-allow-methods': 'GET, POST, PUT, DELETE',
  'access-control-max-age': '600',
};

const maxBody = 200 * 1024 * 1024;

export function httpServer(backend: Backend, faults: Faults): FastifyInstance {
  const server = Fastify({ bodyLimit: maxBody, forceCloseConnections: true });

  server.register(multipart, { limits: { fileSize: maxBody } });

  server.addHook('onRequest', async (request, reply) => {
    if (isForeign(request)) return reply.code(403).send({ error_message: 'Foreign Page' });
    reply.headers({ ...crossOrigin, 'x-server-time': backend.clock.now() });
    // Each request gets a new connection. When a reused one breaks, browsers repeat the request by
    // themselves, and the app wouldn't notice that a simulated fault has lost the response.
    reply.header('connection', 'close');
    if (request.method === 'OPTIONS') {
      const allowed = request.headers['access-control-request-headers'] ?? '';
      return reply
        .headers({ ...preflight, 'access-control-allow-headers': allowed })
        .code(204)
        .send();
    }
  });
  injectFaults(server, faults);

  server.addHook('onResponse', async ({ method }) => {
    if (method !== 'GET') backend.store.changed();
  });

  server.setErrorHandler((failure: Error & { statusCode?: number }, request, reply) => {
    if (failure instanceof Refusal)
      return reply.code(failure.status).send({ error_message: failure.message, ...failure.more });
    const status = failure.statusCode ?? 500;
    if (status >= 500) backend.log(`${request.method} ${request.url}: ${failure.stack}`);
    return reply.code(status).send({ error_message: failure.message });
  });

  server.setNotFoundHandler(({ method, url }, reply) => {
    backend.log(`no route for ${method} ${url}`);
    return reply.code(404).send({ error_message: 'Not Found' });
  });

  addRoutes(server, backend);
  return server;
}

function addRoutes(server: FastifyInstance, backend: Backend): void {
  for (const [route, handler] of Object.entries(routes)) {
    const [method, path] = route.split(' ');
    server.route({
      method: method as 'GET',
      url: `/api${path}`,
      exposeHeadRoute: false, // no app sends HEAD here, and every test adds these routes again
      handler: async (request, reply) => {
        const me = signedIn(backend, request);
        if (!me && !publicRoutes.has(route) && !isSignedByApp(route, request))
          throw new Refusal('Unauthorized', 401);
        const result = await handler({
          backend,
          me: me as Member,
          params: request.params as Record<string, string>,
          query: request.query as Record<string, string>,
          body: request.body ?? {},
          file: await sentFile(request),
        });
        return reply.send(result ?? {});
      },
    });
  }
}

/** Whether an app reports an error before anybody has signed in. Its fixed token allows nothing else. */
const isSignedByApp = (route: string, { headers }: FastifyRequest): boolean =>
  route === 'POST /logs/error_log' && /^Static\b/.test(headers.authorization ?? '');

export function signedIn(backend: Backend, { headers }: FastifyRequest): Member | undefined {
  const token = /^Bearer (\w+)$/.exec(headers.authorization ?? '')?.[1];
  return token ? backend.memberByToken(token) : undefined;
}

async function sentFile(request: FastifyRequest) {
  const part = request.isMultipart() ? await request.file() : undefined;
  return part && { name: part.filename, bytes: await part.toBuffer() };
}
