import { config, getEnvEndPoints } from '../core/config';
import { debugRecorder } from '../core/debugRecorder';
import { ApiEvent, type FileType, type TouristAuthType } from '../core/enums';
import { logError } from '../core/errorLog';
import { eventConfig } from '../core/eventConfig';
import { kept } from '../core/kept';
import { createStores } from '../core/registry';
import { settings } from '../core/settings';
import { steadyNow } from '../core/steadyNow';
import { pageInFront } from '../core/ui';
import type { Payload } from '../models/payload';
import { http } from '../platform/http';
import { isWebPage } from '../platform/http/isWebPage';
import {
  type FormUpload,
  type HttpAnswer,
  type HttpRequest,
  noAnswer,
  tooLate,
  unreadable,
} from '../platform/http/types';
import { ApiFailure, LateAnswer } from './ApiFailure';
import { fileKind } from './fileKind';
import { keepAnswer } from './keptAnswers';
import { heedLostAnswers } from './lostAnswers';
import { cacheKey, withQuery } from './path';
import { readable } from './readable';
import { send, signed } from './sending';

type Method = HttpRequest['method'];

/** Every JSON answer tells the service's clock in milliseconds. */
export type Answer<T> = T & { apiServerTime: string | null };

export interface RequestOptions {
  /** GET only: keep the answer, and give it back when a later call fails. */
  canCache?: boolean;
  /** These statuses concern the caller alone. */
  ignoreErrors?: number[];
  /** The prompt that fits the action when a guest is refused. */
  touristAuthType?: TouristAuthType;
  /** No member waits for it, or hears that the line is bad. */
  quiet?: boolean;
}

interface Call {
  method: Method;
  url: string;
  /** What was sent, for the error log. */
  params?: unknown;
  /** The login that signed it; none for a call that needs no login. */
  token?: string;
  /** The error log gets every failure of an upload. */
  upload?: boolean;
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

const errorLogPath = '/logs/error_log';

function parsed(text: string): unknown {
  try {
    const sent = JSON.parse(text);
    const isAboutList = Boolean(sent?.list);
    const read = readable(sent);
    // Its list is none: there is no answer to whoever asked for that.
    return isAboutList && !read.list ? undefined : read;
  } catch {
    return undefined;
  }
}

/**
 * Whether the service itself has spoken. Neither a web page nor a proxy in distress, whose status is above 501, knows
 * whether the work was done.
 */
function isFromService({ status, headers, text }: HttpAnswer): boolean {
  const isPage = isWebPage(text) || headers['content-type']?.includes('html');
  if (isPage && text.trim()) return false;
  return status <= 501 || Boolean((parsed(text) as Payload | undefined)?.error_message);
}

const isDone = (answer: HttpAnswer): boolean => answer.status < 400 && isFromService(answer);

const serverTime = (answer: HttpAnswer) => answer.headers['x-server-time'] ?? null;

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/**
 * The one way to the backend. Each area of it is a subclass, which holds nothing: environment, login and member are
 * read when a call starts.
 */
export class BaseApi {
  /** Milliseconds until an answer to anything but a GET must be there. */
  protected get overtime(): number {
    return config.api.overtime;
  }

  protected async get<T>(path: string, query?: object, options: RequestOptions = {}): Promise<Answer<T>> {
    if (!options.canCache) return this.call('GET', withQuery(path, query), undefined, options);
    const key = cacheKey(path, createStores().selfStore.userInfo?.id, query);
    try {
      const answer = await this.call<T>('GET', withQuery(path, query), undefined, options);
      if (answer != null) keepAnswer(key, answer);
      return answer;
    } catch (failure) {
      const answer = await this.stored<T>(path, query);
      if (!answer) throw failure;
      return answer;
    }
  }

  /** The last answer to a GET that `canCache`: what a screen shows until a new one has come. */
  protected async stored<T>(path: string, query?: object): Promise<Answer<T> | undefined> {
    const key = cacheKey(path, createStores().selfStore.userInfo?.id, query);
    const answer = await kept
      .answer(key)
      .get()
      .catch(() => undefined);
    return readable(answer) as Answer<T> | undefined;
  }

  protected post<T = unknown>(path: string, body: object = {}, options?: RequestOptions): Promise<Answer<T>> {
    return this.call('POST', path, body, options);
  }

  protected put<T = unknown>(path: string, body: object = {}, options?: RequestOptions): Promise<Answer<T>> {
    return this.call('PUT', path, body, options);
  }

  protected delete<T = unknown>(path: string, query?: object, options?: RequestOptions): Promise<Answer<T>> {
    return this.call('DELETE', withQuery(path, query), {}, options);
  }

  protected deleteInBody<T = unknown>(path: string, body: object): Promise<Answer<T>> {
    return this.call('DELETE', path, body);
  }

  /** Signed by the build instead of a member: what went wrong before a login can be reported too. */
  protected async postWithoutLogin(path: string, body: object): Promise<void> {
    const call: Call = { method: 'POST', url: this.base + path, params: body, isHere: pageInFront() };
    const options = { quiet: true };
    this.requireConnection(options);
    const answer = await http
      .request({
        method: 'POST',
        url: call.url,
        headers: { 'Content-Type': 'application/json', Authorization: `Static ${settings.errorLogToken}` },
        body: JSON.stringify(body),
        limit: config.api.overtime,
      })
      .catch((error: unknown) => Promise.reject(this.failure(call, reasonOf(error), undefined, options)));
    if (!isDone(answer)) throw this.failure(call, answer.text, answer, options);
  }

  /** Sends a local file as a form; `params` travel in the address. */
  protected async upload<T = unknown>(
    path: string,
    file: { path: string; type: FileType; params?: object },
    options?: RequestOptions,
  ): Promise<T> {
    const { name, mime } = fileKind(file.type);
    const { token } = this;
    const form: FormUpload = {
      url: this.base + withQuery(path, file.params),
      headers: { Authorization: `Bearer ${token}` },
      file: { field: 'media', path: file.path, name, type: mime },
    };
    const call: Call = { method: 'POST', url: path, token, upload: true, isHere: pageInFront() };
    const answer = await this.sendForm(form, call, options);
    this.requireLogin(token);
    const body = parsed(answer.text);
    if (body === undefined) throw this.failure(call, answer.text, answer, options);
    return body as T;
  }

  protected async sendForm(form: FormUpload, call: Call, options?: RequestOptions): Promise<HttpAnswer> {
    this.requireConnection(options);
    const answer = await http
      .uploadForm(form)
      .catch((error: unknown) => Promise.reject(this.failure(call, reasonOf(error), undefined, options)));
    if (!isDone(answer)) throw this.failure(call, answer.text, answer, options);
    return answer;
  }

  private get token(): string {
    return createStores().selfStore.token ?? '';
  }

  private get base(): string {
    return getEnvEndPoints(createStores().appStore.runtimeEnv)[0];
  }

  private call<T>(method: Method, path: string, body?: object, options?: RequestOptions): Promise<Answer<T>> {
    const member = createStores().selfStore.userInfo?.id;
    return heedLostAnswers({ member, method, path, body }, () => this.sendJson(method, path, body, options));
  }

  private async sendJson<T>(
    method: Method,
    path: string,
    body?: object,
    options?: RequestOptions,
  ): Promise<Answer<T>> {
    const url = this.base + path;
    const { token } = this; // a GET sent again is still the same member's
    const isHere = pageInFront();
    // The service may have done the work although its answer was lost: only a GET is ever sent again.
    for (let again = method === 'GET' ? config.api.retry : 0; ; again--) {
      if (method !== 'GET') this.requireConnection(options);
      const call: Call = { method, url, params: body, token, isHere };
      try {
        const answer = await this.exchange<T>(signed(method, url, token, body), call, options);
        this.requireLogin(token);
        return answer;
      } catch (error) {
        if (error instanceof ApiFailure) throw error;
        if (again === 0 || reasonOf(error) !== noAnswer)
          throw this.failure(call, reasonOf(error), undefined, options);
      }
    }
  }

  /** One limit covers all sendings of a GET that gets no answer. */
  private async exchange<T>(request: HttpRequest, call: Call, options?: RequestOptions): Promise<Answer<T>> {
    const isGet = request.method === 'GET';
    const end = steadyNow() + (isGet ? config.api.overtime : this.overtime);
    for (let resend = isGet ? config.api.retry : 0; ; resend--) {
      const record = debugRecorder.createReqProgress(request.url, request, request.method);
      const sent = send({ ...request, limit: Math.max(1, end - steadyNow()) });
      let answer: HttpAnswer;
      try {
        answer = await sent.answer;
      } catch (error) {
        debugRecorder.insertFetchData({ ...record, errorStamp: Date.now(), error: reasonOf(error) });
        if (resend > 0 && reasonOf(error) === noAnswer) continue;
        throw error;
      }

      const { status, headers, text } = answer;
      const now = Date.now();
      const answered = { ...record, status, responseHeader: headers, responseStamp: now };
      const isJson = headers['content-type']?.includes('json');
      const content = isJson ? parsed(text) : text;
      if (content === undefined || !isDone(answer)) {
        debugRecorder.insertFetchData({ ...answered, errorStamp: now, error: text });
        throw this.failure(call, text, answer, options);
      }
      debugRecorder.insertFetchData({ ...answered, responseBody: content });
      if (isJson) createStores().appStore.syncServeTime(serverTime(answer), sent.asked);
      if (content && typeof content === 'object')
        Object.assign(content, { apiServerTime: serverTime(answer) });
      return content as Answer<T>;
    }
  }

  /** What was asked for one member must not reach the next one on this phone, nor go on under her login. */
  private requireLogin(token: string): void {
    if (token && token !== this.token) throw new LateAnswer({ apiError: ApiEvent.TokenExpired });
  }

  private requireConnection({ quiet }: RequestOptions = {}): void {
    if (createStores().appStore.isConnect) return;
    if (!quiet) eventConfig.emitApiEvent(ApiEvent.Disconnect);
    throw new ApiFailure({ apiError: ApiEvent.Disconnect });
  }

  /** Tells whom it concerns, keeps it for the developers, and gives back what the caller is to throw. */
  private failure(
    call: Call,
    reason: string,
    received?: HttpAnswer,
    options: RequestOptions = {},
  ): ApiFailure {
    // Only a refusal tells that the work was not done. Whatever else came is kept for the developers alone.
    const answer = received && received.status >= 400 && isFromService(received) ? received : undefined;
    const facts = answer
      ? { status: answer.status, error: parsed(reason) ?? reason, apiServerTime: serverTime(answer) }
      : { error: received ? unreadable : reason };
    const { message } = new ApiFailure(facts);
    const ignored = answer !== undefined && options.ignoreErrors?.includes(answer.status);
    const signed = Boolean(call.token) && !ignored; // before a sign-in there is no login that could end
    const login = signed ? (call.token === this.token ? 'current' : 'former') : undefined;
    const outcome = outcomes.find(
      ({ status, phrase, login: wanted }) =>
        (status === undefined || status === answer?.status) &&
        (phrase === undefined || phrase === message) &&
        (wanted === undefined || wanted === login),
    )!;
    if (outcome.log || call.upload) this.keep(call, reason, received);

    const apiError = ignored ? undefined : this.told(outcome.tell, call.method, options);
    if (apiError === undefined) return new ApiFailure({ ...facts, isHere: call.isHere });
    if (apiError === ApiEvent.TouristAuth) eventConfig.emitApiEvent(apiError, facts.error, options);
    else if (!outcome.silent)
      eventConfig.emitApiEvent(apiError, apiError === ApiEvent.ServerError ? message : undefined);
    return new ApiFailure({ ...facts, apiError });
  }

  private told(tell: Outcome['tell'], method: Method, { quiet }: RequestOptions): ApiEvent | undefined {
    if (tell !== 'connection') return tell;
    if (method === 'GET' || quiet) return undefined;
    return createStores().appStore.isConnect ? ApiEvent.Unstable : ApiEvent.Disconnect;
  }

  /** A slow network is no fault to mend, and a report that fails must not report itself. */
  private keep({ url, params }: Call, reason: string, answer?: HttpAnswer): void {
    if (reason === tooLate || url.includes(errorLogPath)) return;
    // Names and the service's own phrases: everything else may be what a member wrote.
    const { error_message } = (parsed(reason) ?? {}) as Payload;
    const response = answer
      ? { error_message, status: answer.status, apiServerTime: serverTime(answer) }
      : reason;
    const address = url.replace(/=[^&]*/g, '');
    logError(JSON.stringify({ url: address, params: Object.keys(params ?? {}), response }));
  }
}
