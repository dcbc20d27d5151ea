import { ApiEvent, type TouristAuthType } from '../core/enums';
import { logError } from '../core/errorLog';
import { eventConfig } from '../core/eventConfig';
import { session } from '../core/session';
import { tellAbout } from '../core/ui';
import type { Payload } from '../models/payload';
import { type HttpAnswer, type HttpRequest, tooLate, unreadable } from '../platform/http/types';
import { ApiFailure } from './ApiFailure';
import { isFromService, parsed, serverTime } from './answer';
import { isForHand, type SecondTry } from './lostAnswers';

/** What is known of a call when it begins. */
export interface Call {
  method: HttpRequest['method'];
  url: string;
  /** What was sent, for the error log. */
  params?: unknown;
  /** The login that signed it; none for a call that needs no login. */
  token?: string;
  /** The error log gets every failure of an upload. */
  upload?: boolean;
  /** These statuses concern the caller alone. */
  ignoreErrors?: number[];
  /** The prompt that fits the action when a guest is refused. */
  touristAuthType?: TouristAuthType;
  /** Of what changes something. */
  secondTry?: SecondTry;
  operation?: string;
  /** False when the app asks again by itself if no answer comes: nobody needs to hear of that. */
  isLast?: boolean;
  /** Whether the member waits for what is asked, and hears that the line is bad. */
  isAwaited: boolean;
  isHere: () => boolean;
}

interface Outcome {
  status?: number;
  phrase?: string;
  /** Whether the login that signed the call is still in use. A status that the caller handles counts for neither. */
  login?: 'current' | 'former';
  /** "connection" says that the network is unstable or gone, unless it was a GET: its screen shows what it has. */
  tell?: ApiEvent | 'connection';
  /** It has been told already. */
  silent?: boolean;
  log?: boolean;
}

/** Whom a failed call concerns besides its caller: the first row that fits. */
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

const fits = (wanted: unknown, is: unknown) => wanted === undefined || wanted === is;

/** Before a sign-in there is no login that could end. */
function loginOf({ token }: Call): Outcome['login'] {
  if (!token) return undefined;
  return token === session.selfStore.token ? 'current' : 'former';
}

function told(
  tell: Outcome['tell'],
  { method, isAwaited, secondTry, isLast }: Call,
  status?: number,
): ApiEvent | undefined {
  if (tell !== 'connection') return tell;
  if (method === 'GET' || !isAwaited || secondTry === 'caller looks') return undefined;
  if (status === undefined && isLast === false) return undefined;
  if (isForHand(secondTry) && !(Number(status) < 500)) return ApiEvent.Unclear; // nobody is asked to try again
  return session.appStore.isConnect ? ApiEvent.Unstable : ApiEvent.Disconnect;
}

/**
 * What the caller is to throw; everybody else whom it concerns has been told. `came` is the answer, or the reason why
 * there is none.
 */
export function failureOf(call: Call, came: HttpAnswer | string): ApiFailure {
  const [reason, received] = typeof came === 'string' ? [came] : [came.text, came];
  // Only a refusal tells that the work was not done. Whatever else came is kept for the developers alone.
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
    (one) => fits(one.status, status) && fits(one.phrase, message) && fits(one.login, login),
  )!;
  if (outcome.log || call.upload) keep(call, reason, received);

  const apiError = ignored ? undefined : told(outcome.tell, call, status);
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

/** A slow network is no fault to mend, and a report that fails must not report itself. */
function keep({ url, params }: Call, reason: string, answer?: HttpAnswer): void {
  if (reason === tooLate || url.includes(errorLogPath)) return;
  // Names and the service's own phrases: everything else may be what a member wrote.
  const { error_message } = (parsed(reason) ?? {}) as Payload;
  const response = answer
    ? { error_message, status: answer.status, apiServerTime: serverTime(answer) }
    : reason;
  const address = url.replace(/=[^&]*/g, '');
  logError(JSON.stringify({ url: address, params: Object.keys(params ?? {}), response }));
}
