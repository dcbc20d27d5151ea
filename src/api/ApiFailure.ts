import type { ApiEvent } from '../core/enums';
import type { Payload } from '../models/payload';

/**
 * The error with which every failed request rejects: the service refused it (`status`), no response came
 * (`unanswered`), or it was never sent. `message` is the service's phrase ("Diamond Not Enough"), or what
 * went wrong on the way.
 */
export class ApiFailure extends Error {
  /** `undefined` when no response of the service came. */
  readonly status?: number;
  /** The body of the refusal: an object, or the text when it isn't JSON. Without a response, the reason. */
  readonly error?: unknown;
  readonly apiServerTime?: string | null;
  /** The app-wide event that tells the member of this failure, if there is one. */
  readonly apiError?: ApiEvent;
  /** The request's method and path, such as "POST /charge". */
  readonly operation?: string;
  /**
   * An earlier attempt got no response. It may have worked, which may be why the service refuses this one.
   */
  followsLostResponse = false;
  /** Whether the page that was in front when the request was sent still is in front. */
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

  /** Whether the member has been told of the failure already: a screen then adds no message of its own. */
  get shown(): boolean {
    return this.apiError !== undefined;
  }

  /** See `isUnanswered`. */
  get unanswered(): boolean {
    return this.status === undefined && this.error !== undefined;
  }

  /** The fields that came with a refusal, such as what is left to pay. */
  get body(): Payload {
    return typeof this.error === 'object' && this.error ? this.error : {};
  }
}

/** The result came, but the member who asked for it has signed out meanwhile. */
export class LoginChanged extends ApiFailure {}

/** Status 404: what was requested doesn't exist, or no longer. Trying again can't help. */
export const isGone = (failure: unknown): boolean => failure instanceof ApiFailure && failure.status === 404;

/**
 * A temporary failure: no response came, or the service has trouble of its own. Another attempt may succeed.
 */
export const isTemporary = (failure: unknown): boolean =>
  failure instanceof ApiFailure && !(Number(failure.status) < 500);

/** The request was sent, but no response of the service came: nobody knows whether the work was done. */
export const isUnanswered = (failure: unknown): boolean =>
  failure instanceof ApiFailure && failure.unanswered;
