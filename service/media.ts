import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { FileType } from '../src/core/enums';
import type { Backend } from './backend';
import { signedIn } from './http';
import { icon } from './pictures/icon';
import { portrait } from './pictures/portrait';
import { poster } from './pictures/poster';
import { scene } from './pictures/scene';
import { notFound } from './refusal';

const types: Record<string, string> = {
  png: 'image/png',
  gif: 'image/gif',
  mp4: 'video/mp4',
  aac: 'audio/aac',
  db: 'application/vnd.sqlite3',
};

/** How many different films the service draws. More would take too long to encode. */
const films = 4;

/** Serves pictures that are drawn when asked for, and the files that members have sent. */
export function mediaRoutes(server: FastifyInstance, backend: Backend): void {
  const { vault } = backend;

  server.get('/media/:kind/:name', async (request, reply) => {
    const { kind, name } = request.params as { kind: string; name: string };
    const [seed, ending] = name.split('.');
    if (!/^[\w-]+$/.test(seed)) throw notFound('File');
    const width = wantedWidth(request);
    // Imported with the first request for a picture: most tests need none.
    const { gif, mp4, png } = await import('./pictures/draw');
    const drawings: Record<string, () => Promise<Buffer>> = {
      avatar: async () => png(portraitOf(backend, seed), Math.min(width, 400)),
      photo: async () => png(scene(seed), width),
      poster: async () => png(poster(seed), width),
      film: async () => {
        const number = [...seed].reduce((sum, character) => sum + character.charCodeAt(0), 0) % films;
        if (ending === 'png') return png(scene(`film${number}`), width); // the first frame, as a preview
        return vault.getOrMake(`film-${number}.mp4`, () => mp4(`film${number}`));
      },
      icon: async () => png(icon(seed), Math.min(width, 400)),
      gif: () => vault.getOrMake(`gif-${seed}.gif`, () => gif(seed)),
    };
    if (!drawings[kind]) throw notFound('File');
    return sendBytes(request, reply, await drawings[kind](), types[ending]);
  });

  server.get('/api/wx_invite/qrcode', async (request, reply) => {
    const { user_id } = request.query as { user_id?: string };
    if (!user_id || !backend.state.members[user_id]) throw notFound('User');
    const [{ png }, { invitation }] = await Promise.all([
      import('./pictures/draw'),
      import('./pictures/invitation'),
    ]);
    const svg = invitation(`${backend.url}/web/invite/${user_id}`);
    return sendBytes(request, reply, png(svg, 720), types.png);
  });

  server.get('/files/:name', async (request, reply) => {
    const { name } = request.params as { name: string };
    const file = backend.state.files[name.split('.')[0]];
    // A backup contains private messages: only the member who made it can download it.
    if (file?.type === FileType.Db && signedIn(backend, request)?.id !== file.owner) throw notFound('File');
    const bytes = /^[\w-]+\.\w+$/.test(name) ? await vault.get(name) : undefined;
    if (!bytes) throw notFound('File');
    return sendBytes(request, reply, bytes, types[name.split('.')[1]]);
  });
}

function portraitOf(backend: Backend, id: string): string {
  const info = backend.state.members[id]?.info;
  return portrait(id, info?.gender ?? 0, /\p{Script=Han}/u.test(info?.nickname ?? ''));
}

/** The width that the address asks for in its "&…" part; the picture keeps its shape. */
const wantedWidth = ({ url }: FastifyRequest): number =>
  Math.min(1200, Math.max(40, Number(/[?&]width=(\d+)/.exec(url)?.[1] ?? 900)));

/** Sends all bytes, or the requested range: players load a film piece by piece. */
function sendBytes(request: FastifyRequest, reply: FastifyReply, bytes: Buffer, type = 'text/plain') {
  reply.type(type).headers({ 'accept-ranges': 'bytes', 'cache-control': 'max-age=86400' });
  const range = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '');
  if (!range) return reply.send(bytes);
  const [from, to] = [Number(range[1]), Math.min(Number(range[2] || bytes.length - 1), bytes.length - 1)];
  if (from > to) return reply.code(416).header('content-range', `bytes */${bytes.length}`).send();
  reply.code(206).header('content-range', `bytes ${from}-${to}/${bytes.length}`);
  return reply.send(bytes.subarray(from, to + 1));
}
