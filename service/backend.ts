import type { Clock } from './clock';
import type { Post } from './post';
import { missing } from './refusal';
import type { Member, State } from './state';
import type { Store } from './store';

/** What every area works with. */
export class Backend {
  /** Where the service is reached; pictures and files get it in front. */
  url = '';

  constructor(
    readonly store: Store,
    readonly clock: Clock,
    readonly post: Post,
    readonly log: (line: string) => void,
  ) {}

  get state(): State {
    return this.store.state;
  }

  member(id: unknown): Member {
    const member = this.state.members[String(id)];
    if (!member) throw missing('User');
    return member;
  }

  memberByToken(token: string): Member | undefined {
    return Object.values(this.state.members).find((member) => member.token === token);
  }

  /** A full address. It always holds a "?": clients append "&…" to ask for a smaller picture. */
  address(path: string): string {
    if (!path || path.includes('://')) return path;
    return `${this.url}${path}${path.includes('?') ? '' : '?v=1'}`;
  }
}

/** One request, with what is known about who sent it. */
export interface Call<Body = Record<string, unknown>> {
  backend: Backend;
  /** The signed-in member. Only the few paths that need no login may find nobody here. */
  me: Member;
  params: Record<string, string>;
  query: Record<string, string | undefined>;
  body: Body;
}

// biome-ignore lint/suspicious/noExplicitAny: each handler says what body it expects and checks what matters
export type Handler = (call: Call<any>) => unknown;
