import { ApiEvent, type TouristAuthType } from '../core/enums';
import { logError } from '../core/errorLog';
import { eventConfig } from '../core/eventConfig';
import { session } from '../core/session';
import { tellAbout } from '../core/ui';
import type { Payload } from '../models/payload';
import { type HttpRequest, type HttpResponse, tooLate, unreadable } from '../platform/http/types';
import { ApiFailure } from './ApiFailure';
import { isFromService, parsed, serverTime } from './response';
import { isOnlyByHand, type SecondTry } from './secondTry';

/** What is known of a request when it starts. */
export interface Call {
  method: HttpRequest['method'];
  url: string;
  /** The body of the request, for the error log. */
  params?: unknown;
  /** The login that authorized the request; missing if the request needs no login. */
  token?: string;
  /** True for the upload of a file: the error log gets every failure of an upload. */
  upload?: boolean;
  /** Statuses that the caller handles: the member isn't told of them. */
  ignoreErrors?: number[];
  /** Which prompt somebody in Guest Mode gets when the service allows the request to members only. */
  touristAuthType?: TouristAuthType;
  /** What happens if the request is sent twice. Missing for a GET, which changes nothing. */
  secondTry?: SecondTry;
  operation?: string;
  /**
   * False when the app repeats the request by itself if no response comes: the member needn't be told yet.
   */
  isLast?: boolean;
  /** Whether the member waits for the response, and is told when the network is bad. */
  isAwaited: boolean;
  isHere: () => boolean;
}

/**
 * Who is told of failures with this `status`, `phrase` and `login`. Where one of these is missing, any value
 * matches.
 */
interface Outcome {
  status?: number;
  phrase?: string;
  /** Whether the login that authorized the request is still in use. */
  login?: 'current' | 'former';
  /**
   * The event to emit. "connection" stands for the events that say the network is unstable or gone. After a
   * GET, neither is emitted: the screen keeps what it shows.
   */
  tell?: ApiEvent | 'connection';
  /** True if `tell` isn't emitted, as the login is no longer in use. The failure still has the `apiError`. */
  silent?: boolean;
  log?: boolean;
}

/** Who is told of a failed request besides its caller. The first row that matches counts. */
const outcomes: Outcome[] = [
  { status: 401, login: 'current', tell: ApiEvent.TokenExpired, log: true },
  { status: 401, login: 'former', tell: ApiEvent.TokenExpired, silent: true },
  { status: 401 },
  { status: 403, phrase: 'U R Tourist', tell: ApiEvent.TouristAuth },
  { status: 403 },
  { status: 404 },
  { status: 409 },
  { status: 413, tell: 'connection' },
  { status: 501, tell: ApiEvent.ServerError },
  { tell: 'connection', log: true },
];

const matches = (wanted: unknown, is: unknown) => wanted === undefined || wanted === is;

/** Returns whether the request's login is still in use, or `undefined` for a request without a login. */
function loginOf({ token }: Call): Outcome['login'] {
  if (!token) return undefined;
  return token === session.selfStore.token ? 'current' : 'former';
}

function eventFor(
  tell: Outcome['tell'],
  { method, isAwaited, secondTry, isLast }: Call,
  status?: number,
): ApiEvent | undefined {
  if (tell !== 'connection') return tell;
  if (method === 'GET' || !isAwaited || secondTry === 'caller checks') return undefined;
  if (status === undefined && isLast === false) return undefined;
  // `Unclear` doesn't ask the member to try again: the work might be done twice.
  if (isOnlyByHand(secondTry) && !(Number(status) < 500)) return ApiEvent.Unclear;
  return session.appStore.isConnect ? ApiEvent.Unstable : ApiEvent.Disconnect;
}

/**
 * Returns the error that the caller throws, and tells the member and the error log where that is due. `came`
 * is the response, or the reason why there is none.
 */
export function failureOf(call: Call, came: HttpResponse | string): ApiFailure {
  const [reason, received] = typeof came === 'string' ? [came] : [came.text, came];
  // Only a refusal proves that the work was not done. The text of any other response goes to the error log
  // alone.
  const refusal = received && received.status >= 400 && isFromService(received) ? received : undefined;
  const facts = {
    ...(refusal
      ? { status: refusal.status, error: parsed(reason) ?? reason, apiServerTime: serverTime(refusal) }
      : { error: received ? unreadable : reason }),
    isHere: call.isHere,
    operation: call.operation,
  };
  const failure = new ApiFailure(facts);
  const { status, message } = failure;
  const { ignoreErrors, touristAuthType } = call;
  const ignored = status !== undefined && ignoreErrors?.includes(status);
  const login = ignored ? undefined : loginOf(call);
  const outcome = outcomes.find(
    (one) => matches(one.status, status) && matches(one.phrase, message) && matches(one.login, login),
  )!;
  if (outcome.log || call.upload) logFailure(call, reason, received);

  const apiError = ignored ? undefined : eventFor(outcome.tell, call, status);
  if (apiError === undefined) return failure;
  tellAbout(call.operation, () => {
    if (apiError === ApiEvent.TouristAuth)
      eventConfig.emitApiEvent(apiError, facts.error, { touristAuthType });
    else if (!outcome.silent)
      eventConfig.emitApiEvent(apiError, apiError === ApiEvent.ServerError ? message : undefined);
  });
  return new ApiFailure({ ...facts, apiError });
}

const errorLogPath = '/logs/error_log';

/**
 * Writes a failure to the error log, except for timeouts, which no developer can fix, and failures of the
 * log's own upload.
 */
function logFailure({ url, params }: Call, reason: string, received?: HttpResponse): void {
  if (reason === tooLate || url.includes(errorLogPath)) return;
  // Only field names and the service's own phrases are logged: everything else may be what a member wrote.
  const { error_message } = (parsed(reason) ?? {}) as Payload;
  const response = received
    ? { error_message, status: received.status, apiServerTime: serverTime(received) }
    : reason;
  const address = url.replace(/=[^&]*/g, '');
  logError(JSON.stringify({ url: address, params: Object.keys(params ?? {}), response }));
}
