import type { ApiEvent } from '../core/enums';
import type { Payload } from '../models/payload';

/**
 * What every failed call rejects with. It was refused (`status`), or nobody knows what became of it (`unanswered`), or
 * it was never sent. `message` is the service's phrase ("Diamond Not Enough"), or what went wrong on the way.
 */
export class ApiFailure extends Error {
  /** Missing when no answer of the service came. */
  readonly status?: number;
  /** The answer's body: a record, or the text when it is no JSON. */
  readonly error?: unknown;
  readonly apiServerTime?: string | null;
  /** What the whole app was told. */
  readonly apiError?: ApiEvent;
  /** What was asked for, such as "POST /charge". */
  readonly operation?: string;
  /** An earlier try got no answer: it may have worked, and this refusal come of that. */
  followsLostAnswer = false;
  /** Whether the page that was in front when the call began still is. */
  readonly isHere: () => boolean = () => true;

  constructor(
    facts: Pick<ApiFailure, 'status' | 'error' | 'apiServerTime' | 'apiError' | 'operation'> & {
      isHere?: () => boolean;
    },
  ) {
    const { error, status } = facts;
    const phrase = typeof error === 'string' ? error : (error as Payload | undefined)?.error_message;
    super(phrase ?? (status ? `Status ${status}` : 'Not connected'));
    this.name = 'ApiFailure';
    Object.assign(this, facts);
  }

  /** The member has been told already: a screen adds nothing of its own. */
  get shown(): boolean {
    return this.apiError !== undefined;
  }

  /** It was sent, and no answer of the service came: it may have done the work all the same. */
  get unanswered(): boolean {
    return this.status === undefined && this.error !== undefined;
  }

  /** The fields that came with a refusal, such as what is left to pay. */
  get body(): Payload {
    return typeof this.error === 'object' && this.error ? this.error : {};
  }
}

/** The service has done the work, but whoever asked for it has signed out meanwhile. */
export class LateAnswer extends ApiFailure {}

/** What was asked for doesn't exist, or no longer: trying again is in vain. */
export const isGone = (failure: unknown): boolean => failure instanceof ApiFailure && failure.status === 404;

/** For now: no answer came, or the service has trouble of its own. Another attempt may do better. */
export const isPassing = (failure: unknown): boolean =>
  failure instanceof ApiFailure && !(Number(failure.status) < 500);

/** Nobody knows whether the work was done. */
export const isUnanswered = (failure: unknown): boolean =>
  failure instanceof ApiFailure && failure.unanswered;
