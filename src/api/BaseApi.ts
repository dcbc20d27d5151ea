import { buildSettings } from '../core/buildSettings';
import { config, getEnvEndPoints } from '../core/config';
import { debugRecorder, type RequestRecord } from '../core/debugRecorder';
import { ApiEvent, type FileType } from '../core/enums';
import { eventConfig } from '../core/eventConfig';
import { monotonicNow } from '../core/monotonicNow';
import { noteOwnChange } from '../core/ownChanges';
import { persisted } from '../core/persisted';
import { ownId, session } from '../core/session';
import { pageInFront, ui } from '../core/ui';
import { http } from '../platform/http';
import { type FormUpload, type HttpRequest, type HttpResponse, noResponse } from '../platform/http/types';
import { ApiFailure } from './ApiFailure';
import { type Call, failureOf } from './failureOf';
import { fileKind } from './fileKind';
import { cacheKey, withQuery } from './path';
import { type ApiResponse, isDone, parsed, serverTime } from './response';
import { cacheResponse } from './responseCache';
import { rowsIn } from './rowsIn';
import { rememberLogin } from './sameLogin';
import { type Change, type SecondTry, withSafeRetry } from './secondTry';
import { jsonRequest, send } from './sending';
import { withValidFields } from './withValidFields';

type Method = HttpRequest['method'];

export interface RequestOptions
  extends Partial<Pick<Call, 'ignoreErrors' | 'touristAuthType' | 'isAwaited'>> {
  /** GET only: caches the response, and returns it when a later request fails. */
  canCache?: boolean;
}

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** Returns the body of a response, or throws. Also adjusts the app's copy of the service's clock. */
function contentOf<T>(
  response: HttpResponse,
  asked: number,
  call: Call,
  record: RequestRecord,
): ApiResponse<T> {
  const { status, headers, text } = response;
  const now = Date.now();
  const received = { ...record, status, responseHeader: headers, responseStamp: now };
  const isJson = headers['content-type']?.includes('json');
  const content = isJson ? parsed(text) : text;
  if (content === undefined || !isDone(response)) {
    debugRecorder.insertFetchData({ ...received, errorStamp: now, error: text });
    throw failureOf(call, response);
  }
  debugRecorder.insertFetchData({ ...received, responseBody: content });
  if (isJson) session.appStore.syncServeTime(serverTime(response), asked);
  if (content && typeof content === 'object') Object.assign(content, { apiServerTime: serverTime(response) });
  return content as ApiResponse<T>;
}

/**
 * Sends the requests to the backend. Each area of the backend has a subclass. All are stateless: environment,
 * login and member are read when a request starts.
 */
export class BaseApi {
  /** The timeout of everything but a GET, in milliseconds. */
  protected get overtime(): number {
    return config.api.overtime;
  }

  /** Whether the member waits for the response, and is told when the network is bad. */
  protected get isAwaited(): boolean {
    return true;
  }

  protected begin(method: Method, url: string, more: Partial<Call> = {}): Call {
    return { method, url, isAwaited: this.isAwaited, isHere: pageInFront(), ...more };
  }

  protected async get<T>(
    path: string,
    query?: object,
    options: RequestOptions = {},
  ): Promise<ApiResponse<T>> {
    if (!options.canCache) return this.sendJson('GET', withQuery(path, query), undefined, options);
    const key = cacheKey(path, ownId(), query);
    try {
      const response = await this.sendJson<T>('GET', withQuery(path, query), undefined, options);
      if (response != null) cacheResponse(key, response);
      return response;
    } catch (failure) {
      const response = await this.cached<T>(path, query);
      if (!response) throw failure;
      return response;
    }
  }

  /** Sends a GET whose response is an array. */
  protected async getRows<Row>(path: string, query?: object): Promise<Row[]> {
    return rowsIn(await this.get<Row[]>(path, query));
  }

  /** Sends a GET whose response is one record. Throws if the record has no id: its page would be empty. */
  protected async getRecord<T extends { id: unknown }>(
    path: string,
    query?: object,
  ): Promise<ApiResponse<T>> {
    const record = await this.get<T>(path, query);
    if (record?.id === undefined) throw new ApiFailure({ error: 'No record' });
    return record;
  }

  /** The cached response to a GET with `canCache`: a screen shows it until a new one has come. */
  protected async cached<T>(path: string, query?: object): Promise<ApiResponse<T> | undefined> {
    const key = cacheKey(path, ownId(), query);
    return withValidFields(await persisted.cachedResponse(key).get()) as ApiResponse<T> | undefined;
  }

  // Every request that changes something declares, as its `secondTry`, what happens if it is sent twice: the
  // response to the first may get lost.

  protected post<T = unknown>(
    path: string,
    secondTry: SecondTry,
    body: object = {},
    options?: RequestOptions,
  ) {
    return this.changeByJson<T>({ method: 'POST', path, secondTry, body }, options);
  }

  protected put<T = unknown>(
    path: string,
    secondTry: SecondTry,
    body: object = {},
    options?: RequestOptions,
  ) {
    return this.changeByJson<T>({ method: 'PUT', path, secondTry, body }, options);
  }

  protected delete<T = unknown>(path: string, secondTry: SecondTry, query?: object) {
    return this.changeByJson<T>({ method: 'DELETE', path: withQuery(path, query), secondTry, body: {} });
  }

  protected deleteInBody<T = unknown>(path: string, secondTry: SecondTry, body: object) {
    return this.changeByJson<T>({ method: 'DELETE', path, secondTry, body });
  }

  /**
   * Sends a POST that is authorized by the build's token instead of a login, so that failures before a
   * sign-in can be reported too.
   */
  protected async postWithoutLogin(path: string, body: object): Promise<void> {
    const call = this.begin('POST', this.base + path, { params: body, isAwaited: false });
    const request: HttpRequest = {
      method: 'POST',
      url: call.url,
      headers: { 'Content-Type': 'application/json', Authorization: `Static ${buildSettings.errorLogToken}` },
      body: JSON.stringify(body),
      limit: config.api.overtime,
    };
    await this.sendOnce(call, () => http.request(request));
  }

  /** Uploads a local file as a form; `params` go into the query. */
  protected async upload<T = unknown>(
    path: string,
    secondTry: SecondTry,
    file: { path: string; type: FileType; params?: object },
    options?: RequestOptions,
  ): Promise<T> {
    const { name, mime } = fileKind(file.type);
    const { token } = this;
    const assertSameLogin = rememberLogin();
    const form: FormUpload = {
      url: this.base + withQuery(path, file.params),
      headers: { Authorization: `Bearer ${token}` },
      file: { field: 'media', path: file.path, name, type: mime },
    };
    return this.change({ method: 'POST', path, secondTry }, async (how) => {
      const call = this.begin('POST', path, { ...options, ...how, token, upload: true });
      const response = await this.sendForm(form, call);
      assertSameLogin();
      const body = parsed(response.text);
      if (body === undefined) throw failureOf(call, response);
      return body as T;
    });
  }

  protected sendForm(form: FormUpload, call: Call): Promise<HttpResponse> {
    return this.sendOnce(call, () => http.uploadForm(form));
  }

  private async sendOnce(call: Call, request: () => Promise<HttpResponse>): Promise<HttpResponse> {
    this.requireConnection(call);
    const response = await request().catch((error: unknown) => {
      throw failureOf(call, reasonOf(error));
    });
    if (!isDone(response)) throw failureOf(call, response);
    return response;
  }

  private get token(): string {
    return session.selfStore.token ?? '';
  }

  private get base(): string {
    return getEnvEndPoints(session.appStore.runtimeEnv)[0];
  }

  /** Runs every request that changes something. First removes the toasts about an earlier attempt. */
  private async change<Result>(
    { method, path, secondTry, body }: Change,
    send: (call: Pick<Call, 'operation' | 'secondTry' | 'isLast'>) => Promise<Result>,
    isAwaited = this.isAwaited,
  ): Promise<Result> {
    const operation = `${method} ${path.split('?')[0]}`;
    const isHere = pageInFront();
    ui.removeToasts(operation);
    try {
      return await withSafeRetry({ method, path, secondTry, body }, (isLast) =>
        send({ operation, secondTry, isLast }),
      );
    } finally {
      // Also after a failure: a lost response may hide a change, and a refusal often means that the page is old.
      if (isAwaited) noteOwnChange(!isHere());
    }
  }

  private changeByJson<T>(change: Change, options?: RequestOptions): Promise<ApiResponse<T>> {
    const { method, path, body } = change;
    const send = (call: Partial<Call>) => this.sendJson<T>(method, path, body, { ...options, ...call });
    return this.change(change, send, options?.isAwaited);
  }

  private async sendJson<T>(
    method: Method,
    path: string,
    body?: object,
    options?: Partial<Call>,
  ): Promise<ApiResponse<T>> {
    const { token } = this; // a repeated GET keeps this login, even if another member has signed in
    const assertSameLogin = rememberLogin();
    const call = this.begin(method, this.base + path, { ...options, params: body, token });
    // Only a GET is repeated, here and in `exchange`. After any other request, the service may have done the
    // work although its response got lost.
    for (let again = method === 'GET' ? config.api.retry : 0; ; again--) {
      if (method !== 'GET') this.requireConnection(call);
      try {
        const response = await this.exchange<T>(jsonRequest(method, call.url, token, body), call);
        assertSameLogin();
        return response;
      } catch (error) {
        if (error instanceof ApiFailure) throw error;
        if (again === 0 || reasonOf(error) !== noResponse) throw failureOf(call, reasonOf(error));
      }
    }
  }

  /** Sends a request; a GET that gets no response is repeated. One timeout covers all of its attempts. */
  private async exchange<T>(request: HttpRequest, call: Call): Promise<ApiResponse<T>> {
    const isGet = request.method === 'GET';
    const end = monotonicNow() + (isGet ? config.api.overtime : this.overtime);
    for (let resend = isGet ? config.api.retry : 0; ; resend--) {
      const record = debugRecorder.createReqProgress(request.url, request, request.method);
      const sent = send({ ...request, limit: Math.max(1, end - monotonicNow()) });
      const response = await sent.response.catch((error: unknown) => {
        debugRecorder.insertFetchData({ ...record, errorStamp: Date.now(), error: reasonOf(error) });
        if (resend === 0 || reasonOf(error) !== noResponse) throw error;
      });
      if (response) return contentOf(response, sent.asked, call, record);
    }
  }

  private requireConnection({ isAwaited, isLast }: Call): void {
    if (session.appStore.isConnect) return;
    if (isAwaited && isLast !== false) eventConfig.emitApiEvent(ApiEvent.Disconnect);
    throw new ApiFailure({ apiError: ApiEvent.Disconnect });
  }
}
