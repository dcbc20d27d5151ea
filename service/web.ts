import type { FastifyInstance, FastifyRequest } from 'fastify';
import { settle } from './areas/wallet';
import type { Backend } from './backend';
import type { Order } from './records';
import { notFound, Refusal } from './refusal';

const settingsFiles = ['settings', 'test-setting', 'newBundle-settings', 'newBundle-test-setting'];

/** Replaces all other services that the client uses: updates, translation, storage and payment. */
export function webRoutes(server: FastifyInstance, backend: Backend): void {
  // No version of the app is forced to update. To test a forced update, replace this response through
  // `/control/faults`.
  for (const file of settingsFiles)
    server.get(`/quillfen_force_update/${file}.json`, async () => ({
      android: { '2.9.2': { available: true } },
      ios: { '2.9.2': { available: true } },
    }));

  // There is never an over-the-air update.
  server.get('/update/updateCheck', async () => ({ updateInfo: { isAvailable: false } }));

  // Nothing is really translated: the response is the text itself, after the name of the wanted language.
  const translate = async ({ query }: FastifyRequest) => {
    const { q, to } = query as { q: string; to: string };
    return { errorCode: '0', translation: [`[${to}] ${q}`] };
  };
  for (const address of ['/trans', '/api-translate', '/api-translate/api']) server.post(address, translate);

  server.post('/storage/:name', async (request) => {
    const fields: Record<string, string> = {};
    for await (const part of request.parts()) {
      if (part.type === 'field') {
        fields[part.fieldname] = String(part.value);
        continue;
      }
      const bytes = await part.toBuffer();
      const slot = backend.state.files[fields.FileName];
      if (!slot || slot.signature !== fields.Authorization) throw new Refusal('Wrong Signature');
      await backend.vault.put(slot.name, bytes);
      slot.arrived = true;
    }
    return {};
  });

  // Replaces a payment service: a page with two buttons, and the request that they send.
  server.get('/pay/done', async (_, reply) => reply.type('text/html').send(donePage));
  server.get('/pay/:id', async (request, reply) => {
    const { id } = request.params as { id: string };
    const order = backend.state.orders[id];
    if (!order) throw notFound('Order');
    return reply.type('text/html').send(payPage(order));
  });
  server.post('/pay/:id', async (request) => {
    const { result } = (request.body ?? {}) as { result?: string };
    const order = settle(
      backend,
      (request.params as { id: string }).id,
      result === 'cancel' ? 'cancel' : 'success',
    );
    backend.store.changed();
    return { result: order.result };
  });

  // The page where people outside the app like a packet that a member has shared.
  server.get('/web/like/:id', async (request, reply) => {
    const member = backend.member((request.params as { id: string }).id);
    member.fans = (member.fans ?? 0) + 1;
    backend.store.changed();
    return reply.type('text/html').send(note('Liked. 已点赞。'));
  });

  // The page to which the QR code of an invitation leads.
  server.get('/web/invite/:id', async (_, reply) =>
    reply.type('text/html').send(note('A friend invites you to Corvida. 好友邀请您加入蔓云镇。')),
  );

  // A crash is reported in two requests: the bytes of the code that crashed, then the report itself.
  server.register(async (crash) => {
    crash.addContentTypeParser('*', { parseAs: 'buffer' }, (_, body, done) => done(null, body));
    crash.post('/crash/*', async ({ url, body }) => {
      const { error } = (body ?? {}) as { error?: string };
      backend.reports.push({ path: url, body });
      backend.log(`crash report to ${url}: ${String(error ?? 'a file').slice(0, 500)}`);
      return {};
    });
  });
}

const note = (text: string) => `<!doctype html><meta charset="utf-8"><p>${text}</p>`;

/** The page after a payment. It tells the app its address: the app can't read the address of a frame. */
const donePage = `<!doctype html><p>Done.</p><script>parent.postMessage(location.href, '*')</script>`;

const payPage = ({ id, money }: Order) => `<!doctype html><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Payment</title>
<style>body{font:18px system-ui;text-align:center;padding:15vh 24px}button{font:inherit;padding:12px 28px;margin:8px}</style>
<h1>¥${money}</h1><p>No real money moves here.</p>
<button onclick="end('success')">Pay</button><button onclick="end('cancel')">Cancel</button>
<script>
  async function end(result) {
    const headers = { 'Content-Type': 'application/json' };
    await fetch('/pay/${id}', { method: 'POST', headers, body: JSON.stringify({ result }) });
    location.href = '/pay/done';
  }
</script>`;
