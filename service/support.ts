import { createHash, randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { SupportMessage, SupportNews } from '../src/platform/support/types';
import type { Backend } from './backend';
import { signedIn } from './http';
import { Refusal } from './refusal';

export interface Conversation {
  messages: Required<SupportMessage>[];
  /** The newest message that the visitor has seen. */
  seen: number;
  /** The id of the service's request for the app's log, until the app has confirmed the request. */
  wantsLog?: number;
}

const greetings = {
  en: 'Hello! This is the Help Center. Write to us here, and we’ll answer as soon as we can.',
  zh: '您好，这里是客服。请在此留言，我们会尽快回复您。',
};

/**
 * The chat with the customer service. Each member has one conversation. People who aren't signed in have one
 * for each device, which identifies itself by a secret. Developers answer through `/control/support`.
 */
export function supportRoutes(server: FastifyInstance, backend: Backend): void {
  const conversations = () => backend.state.support;

  server.get('/support', async (request) => news(conversations()[visitorOf(backend, request)], request));

  // The app repeats this request while the chat with the customer service is open. `after` is the newest
  // message that the visitor has seen.
  server.put('/support', async (request) => {
    const conversation = openConversation(backend, request);
    conversation.seen = Math.max(conversation.seen, after(request));
    return news(conversation, request);
  });

  server.post('/support', async (request) => {
    const { id, text } = (request.body ?? {}) as { id?: unknown; text?: unknown };
    if (typeof id !== 'string' || typeof text !== 'string' || !text.trim())
      throw new Refusal('Blank Message', 400);
    const conversation = openConversation(backend, request);
    if (!conversation.messages.some((message) => message.id === id)) {
      add(backend, conversation, { id, text, own: true });
      backend.log(`${visitorOf(backend, request)} writes to the Help Center: ${JSON.stringify(text)}`);
    }
    return news(conversation, request);
  });
}

/** Writes to a visitor. With a member who has never opened the chat, this begins the conversation. */
export function answerVisitor(
  backend: Backend,
  id: string,
  { text, log }: { text?: string; log?: boolean },
): void {
  const { support } = backend.state;
  if (!support[id]) support[backend.member(id).id] = { messages: [], seen: 0 };
  const conversation = support[id];
  if (text) add(backend, conversation, { id: randomUUID(), text, own: false });
  if (log) conversation.wantsLog = backend.store.newId();
}

function visitorOf(backend: Backend, request: FastifyRequest): string {
  const member = signedIn(backend, request);
  if (member) return member.id;
  const secret = /^Device ([\w-]{32,})$/.exec(request.headers.authorization ?? '')?.[1];
  if (!secret) throw new Refusal('Unauthorized', 401);
  // Only a hash is stored, so that nobody can read the secrets of devices here.
  return `guest-${createHash('sha256').update(secret).digest('hex').slice(0, 16)}`;
}

/** Returns the visitor's conversation. A new one begins with a greeting. */
function openConversation(backend: Backend, request: FastifyRequest): Conversation {
  const { support } = backend.state;
  const id = visitorOf(backend, request);
  if (!support[id]) {
    support[id] = { messages: [], seen: 0 };
    const { language } = request.query as { language?: string };
    add(backend, support[id], {
      id: randomUUID(),
      text: greetings[language === 'en' ? 'en' : 'zh'],
      own: false,
    });
  }
  return support[id];
}

function add(
  { store, clock }: Backend,
  { messages }: Conversation,
  message: Pick<SupportMessage, 'id' | 'text' | 'own'>,
): void {
  messages.push({ ...message, no: store.newId(), at: clock.now() });
}

const after = ({ query }: FastifyRequest) => Number((query as { after?: string }).after) || 0;

function news(conversation: Conversation | undefined, request: FastifyRequest): SupportNews {
  if (!conversation) return { messages: [], unread: 0 };
  const { log } = request.query as { log?: string };
  if (conversation.wantsLog === Number(log)) conversation.wantsLog = undefined;
  const { messages, seen, wantsLog } = conversation;
  return {
    messages: messages.filter(({ no }) => no > after(request)),
    unread: messages.filter(({ own, no }) => !own && no > seen).length,
    wantsLog,
  };
}
