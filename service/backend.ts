import type { ApiResponse } from '../src/api/response';
import type { Payload } from '../src/models/payload';
import type { Clock } from './clock';
import type { Post } from './post';
import { notFound } from './refusal';
import type { Member, State } from './state';
import type { Store } from './store';
import type { Vault } from './vault';

/** What a client reported: rows of its error log, the code that crashed, or the crash itself. */
export interface Report {
  path: string;
  body: unknown;
}

/** Settings that developers and tests change through `/control/settings`. */
export interface Settings {
  /** After how many seconds a request to the staff is approved automatically; 0 approves it at once. */
  reviewAfter: number;
  diamondsPerYuan: number;
}

/** What every handler works with: the state, the clock, events for members, files. */
export class Backend {
  /** The service's own address, which `address()` puts before the paths of pictures and files. */
  url = '';
  /** The reports that clients have sent, the newest last. They are lost when the service ends. */
  readonly reports: Report[] = [];
  /** When the service last did what was due, in milliseconds; 0 since its start. */
  checkedAt = 0;
  settings: Settings = { reviewAfter: 20, diamondsPerYuan: 10 };

  constructor(
    readonly store: Store,
    readonly clock: Clock,
    readonly post: Post,
    readonly vault: Vault,
    readonly log: (line: string) => void,
  ) {}

  get state(): State {
    return this.store.state;
  }

  member(id: unknown): Member {
    const member = this.state.members[String(id)];
    if (!member) throw notFound('User');
    return member;
  }

  memberByToken(token: string): Member | undefined {
    return Object.values(this.state.members).find((member) => member.token === token);
  }

  /** Returns the URL of a file. It always has a "?", because clients append "&…" to get a smaller picture. */
  address(path: string): string {
    if (!path || path.includes('://')) return path;
    return `${this.url}${path}${path.includes('?') ? '' : '?v=1'}`;
  }
}

/** One request, with what is known about who sent it. */
export interface Call {
  backend: Backend;
  /** The signed-in member. Only on the few routes that need no login it may be `undefined`. */
  me: Member;
  params: Record<string, string>;
  query: Record<string, string | undefined>;
  body: Payload;
  /** The file of a form, if one was sent. */
  file?: { name: string; bytes: Buffer };
}

export type Handler = (call: Call) => unknown;

// biome-ignore lint/suspicious/noExplicitAny: methods of the API have all kinds of parameters
type Operation = (...args: any[]) => Promise<unknown>;

/** The real service writes some numbers as texts, and the client reads them as numbers. */
type Sent<Result> = Result extends number
  ? Result | `${Result}`
  : Result extends object
    ? { [Name in keyof Result]: Sent<Result[Name]> }
    : Result;

/** The handler for an API method of the client. It must return all fields that the method resolves to. */
export type HandlerFor<Method extends Operation> = (
  call: Call,
) => Awaited<ReturnType<Method>> extends ApiResponse<infer Result>
  ? Sent<Result> | Promise<Sent<Result>>
  : unknown;
