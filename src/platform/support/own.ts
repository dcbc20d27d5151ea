import { buildSettings } from '../../core/buildSettings';
import { serialQueue } from '../../core/serialQueue';
import type { Shown } from '../../core/ui';
import { appState } from '../appState';
import { randomId } from '../digest';
import { http } from '../http';
import { secure } from '../secure';
import type {
  Support,
  SupportAccount,
  SupportChat,
  SupportListeners,
  SupportMessage,
  SupportNews,
  SupportView,
} from './types';

/**
 * Milliseconds until the first request for new messages, and between two of them while the chat is open or
 * closed. `limit` is the time for each request.
 */
const pause = { first: 1000, open: 2000, closed: 20_000 };
const limit = 10_000;

const secretKey = 'supportSecret';

/**
 * The secret of this device. Where nobody is signed in, it proves whose conversation is meant, so it is sent
 * to nobody but the customer service.
 */
async function deviceSecret(): Promise<string> {
  const known = await secure.get(secretKey);
  if (known) return known;
  const made = randomId();
  await secure.set(secretKey, made).catch(() => {}); // on a full phone, the secret lasts until the app ends
  return made;
}

/** The chat with our own service, which stores the conversations. */
class OwnSupport implements Support, SupportChat {
  private app!: SupportListeners;
  /**
   * The `Authorization` header of the requests, which says whose conversation is meant. Another promise means
   * another person.
   */
  private visitor?: Promise<string>;
  private language = '';
  private window?: Shown;
  private timer?: ReturnType<typeof setTimeout>;

  private received?: Required<SupportMessage>[];
  private leaving: SupportMessage[] = [];
  /** Sends one message after the other, so that they arrive in the order in which they were written. */
  private readonly inTurn = serialQueue();
  /**
   * The last message whose request has failed. It may have arrived: when the same text is sent again, it has
   * the same id.
   */
  private failed?: SupportMessage;
  private toldUnread?: number;
  /** The number of the newest request for the app's log that has arrived. */
  private logRequest = 0;
  private view: SupportView = { unreachable: false };
  private readonly readers = new Set<() => void>();

  watch(listeners: SupportListeners): void {
    this.app = listeners;
    appState.watch((state) => {
      if (state === 'active') this.fetchNews();
    });
  }

  async setup({ token }: SupportAccount): Promise<void> {
    this.forget();
    this.visitor = token ? Promise.resolve(`Bearer ${token}`) : deviceSecret().then((own) => `Device ${own}`);
    // While the chat is closed, the first request for messages waits: right after a start or a sign-in, other
    // requests are more urgent.
    if (this.window) await this.fetchNews();
    else this.timer = setTimeout(() => this.fetchNews(), pause.first);
  }

  logout = async () => this.forget();

  private forget(): void {
    clearTimeout(this.timer);
    this.visitor = this.received = this.failed = this.toldUnread = undefined;
    this.leaving = [];
    this.publish(false);
  }

  present(language: string): void {
    if (this.window) return;
    this.language = language;
    this.window = this.app.window(this);
    this.window.then(() => {
      this.window = undefined;
      this.fetchNews(true); // tells the service that the last messages have been read
    });
    this.fetchNews();
  }

  dismiss(): void {
    this.window?.close();
  }

  // ── The conversation ──────────────────────────────────────────────────────────────────────────────────────

  read = () => this.view;

  listen = (reader: () => void) => {
    this.readers.add(reader);
    return () => void this.readers.delete(reader);
  };

  async write(text: string): Promise<void> {
    const again = this.failed?.text === text ? this.failed : undefined;
    const message = again ?? { id: randomId(), own: true, text, at: Date.now() };
    this.failed = undefined;
    this.leaving = [...this.leaving, message];
    this.publish();
    const { visitor } = this;
    try {
      await this.inTurn(() => this.ask(visitor, 'POST', { id: message.id, text }));
    } catch (failure) {
      await this.fetchNews(); // the message may have arrived, and only the service's response be lost
      if (this.received?.some(({ id }) => id === message.id)) return;
      this.failed = message;
      throw failure;
    } finally {
      this.leaving = this.leaving.filter((one) => one !== message);
      this.publish();
    }
  }

  private publish(unreachable = this.view.unreachable): void {
    const { received, leaving } = this;
    const onTheWay = leaving.filter(({ id }) => !received?.some((message) => message.id === id));
    this.view = { messages: received && [...received, ...onTheWay], unreachable };
    for (const reader of this.readers) reader();
  }

  // ── The service ───────────────────────────────────────────────────────────────────────────────────────────

  /** Fetches new messages, and schedules the next request. `here`: the person has read the previous ones. */
  private async fetchNews(here = this.window !== undefined): Promise<void> {
    const { visitor } = this;
    if (!visitor) return;
    try {
      await this.ask(visitor, here ? 'PUT' : 'GET');
    } catch {
      if (visitor === this.visitor) this.publish(true);
    }
    if (visitor !== this.visitor) return;
    clearTimeout(this.timer);
    // No reply can come to a person who has never written, so the closed chat sends no further requests.
    if (this.window || this.received?.length !== 0)
      this.timer = setTimeout(() => this.fetchNews(), this.window ? pause.open : pause.closed);
  }

  private async ask(
    visitor: Promise<string> | undefined,
    method: 'GET' | 'PUT' | 'POST',
    body = {},
  ): Promise<void> {
    if (!visitor) throw new Error('Nobody is known to the customer service yet');
    const { status, text } = await http.request({
      method,
      url: `${buildSettings.support}?after=${this.received?.at(-1)?.no ?? 0}&language=${this.language}&log=${this.logRequest}`,
      headers: { Authorization: await visitor, 'Content-Type': 'application/json' },
      body: method === 'GET' ? undefined : JSON.stringify(body),
      limit,
    });
    if (status !== 200) throw new Error(`The customer service answered ${status}`);
    if (visitor === this.visitor) this.take(JSON.parse(text) as SupportNews);
  }

  private take({ messages, unread, wantsLog }: SupportNews): void {
    const known = this.received ?? [];
    const last = known.at(-1)?.no ?? 0; // two responses may contain the same message
    const news = messages.filter(({ no }) => no > last);
    if (news.length || !this.received || this.view.unreachable) {
      this.received = [...known, ...news];
      this.publish(false);
    }
    this.tellUnread(this.window ? 0 : unread);
    if (!wantsLog || wantsLog === this.logRequest) return;
    this.logRequest = wantsLog;
    this.app.wantsLog();
  }

  /**
   * Reports the unread replies. The app adds up the numbers that it gets, even over restarts: 0 resets its
   * sum first.
   */
  private tellUnread(count: number): void {
    if (count === this.toldUnread) return;
    this.toldUnread = count;
    this.app.unread(0);
    if (count) this.app.unread(count);
  }
}

export const ownSupport: Support = new OwnSupport();
