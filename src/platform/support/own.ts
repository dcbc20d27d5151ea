import { settings } from '../../core/settings';
import type { Shown } from '../../core/ui';
import { serialQueue } from '../../utils/serialQueue';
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

/** Milliseconds: until the first look for answers, between two looks, and for a request. */
const pause = { first: 1000, open: 2000, closed: 20_000 };
const limit = 10_000;

const secretKey = 'supportSecret';

/** Whoever isn't signed in proves by it that a conversation is his: it never leaves for anybody else. */
async function deviceSecret(): Promise<string> {
  const known = await secure.get(secretKey);
  if (known) return known;
  const made = randomId();
  await secure.set(secretKey, made).catch(() => {}); // on a full phone, for as long as the app runs
  return made;
}

/** The chat with our own service, which keeps the conversations. */
class OwnSupport implements Support, SupportChat {
  private app!: SupportListeners;
  /** How requests say whose conversation they mean. Another promise is another person. */
  private visitor?: Promise<string>;
  private language = '';
  private window?: Shown;
  private timer?: ReturnType<typeof setTimeout>;

  private received?: Required<SupportMessage>[];
  private leaving: SupportMessage[] = [];
  /** One after the other, so that they arrive in the order in which they were written. */
  private readonly inTurn = serialQueue();
  /** A text that got no answer may have arrived: sent again, it is the same message. */
  private failed?: SupportMessage;
  private toldUnread?: number;
  private view: SupportView = { unreachable: false };
  private readonly readers = new Set<() => void>();

  watch(listeners: SupportListeners): void {
    this.app = listeners;
    appState.watch((state) => {
      if (state === 'active') this.look();
    });
  }

  async setup({ token }: SupportAccount): Promise<void> {
    this.forget();
    this.visitor = token ? Promise.resolve(`Bearer ${token}`) : deviceSecret().then((own) => `Device ${own}`);
    // Whoever comes in has more urgent things to load.
    if (this.window) await this.look();
    else this.timer = setTimeout(() => this.look(), pause.first);
  }

  logout = async () => this.forget();

  private forget(): void {
    clearTimeout(this.timer);
    this.visitor = this.received = this.failed = this.toldUnread = undefined;
    this.leaving = [];
    this.draw(false);
  }

  present(language: string): void {
    if (this.window) return;
    this.language = language;
    this.window = this.app.window(this);
    this.window.then(() => {
      this.window = undefined;
      this.look(true); // what came last has been seen, too
    });
    this.look();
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
    this.draw();
    const { visitor } = this;
    try {
      await this.inTurn(() => this.ask(visitor, 'POST', { id: message.id, text }));
    } catch (failure) {
      await this.look(); // only the answer may be lost
      if (this.received?.some(({ id }) => id === message.id)) return;
      this.failed = message;
      throw failure;
    } finally {
      this.leaving = this.leaving.filter((one) => one !== message);
      this.draw();
    }
  }

  private draw(unreachable = this.view.unreachable): void {
    const { received, leaving } = this;
    const onTheWay = leaving.filter(({ id }) => !received?.some((message) => message.id === id));
    this.view = { messages: received && [...received, ...onTheWay], unreachable };
    for (const reader of this.readers) reader();
  }

  // ── The service ───────────────────────────────────────────────────────────────────────────────────────────

  /** Fetches what is new, and comes back for more. `here`: the person has read what came before. */
  private async look(here = this.window !== undefined): Promise<void> {
    const { visitor } = this;
    if (!visitor) return;
    try {
      await this.ask(visitor, here ? 'PUT' : 'GET');
    } catch {
      if (visitor === this.visitor) this.draw(true);
    }
    if (visitor !== this.visitor) return;
    clearTimeout(this.timer);
    // Whoever has never opened the chat waits for no answer.
    if (this.window || this.received?.length !== 0)
      this.timer = setTimeout(() => this.look(), this.window ? pause.open : pause.closed);
  }

  private async ask(
    visitor: Promise<string> | undefined,
    method: 'GET' | 'PUT' | 'POST',
    body = {},
  ): Promise<void> {
    if (!visitor) throw new Error('Nobody is known to the customer service yet');
    const { status, text } = await http.request({
      method,
      url: `${settings.support}?after=${this.received?.at(-1)?.no ?? 0}&language=${this.language}`,
      headers: { Authorization: await visitor, 'Content-Type': 'application/json' },
      body: method === 'GET' ? undefined : JSON.stringify(body),
      limit,
    });
    if (status !== 200) throw new Error(`The customer service answered ${status}`);
    if (visitor === this.visitor) this.take(JSON.parse(text) as SupportNews);
  }

  private take({ messages, unread, wantsLog }: SupportNews): void {
    const known = this.received ?? [];
    const last = known.at(-1)?.no ?? 0; // two answers may bring the same message
    const news = messages.filter(({ no }) => no > last);
    if (news.length || !this.received || this.view.unreachable) {
      this.received = [...known, ...news];
      this.draw(false);
    }
    this.tellUnread(this.window ? 0 : unread);
    if (wantsLog) this.app.wantsLog();
  }

  /** The app adds up what it hears, over restarts too: it begins at 0 each time. */
  private tellUnread(count: number): void {
    if (count === this.toldUnread) return;
    this.toldUnread = count;
    this.app.unread(0);
    if (count) this.app.unread(count);
  }
}

export const ownSupport: Support = new OwnSupport();
