import { config } from './config';
import { masked } from './masked';
import { observed } from './observed';
import { ui } from './ui';

/** A request, as the developer tools show it. While they don't record, it has no fields. */
export interface RequestRecord {
  url?: string;
  method?: string;
  /** All stamps are milliseconds of this device's clock. */
  requestStamp?: number;
  requestHeader?: Record<string, string>;
  requestBody?: unknown;
  status?: number;
  responseHeader?: Record<string, string>;
  responseStamp?: number;
  responseBody?: unknown;
  errorStamp?: number;
  error?: unknown;
}

interface SocketRecord {
  event: string;
  data: unknown;
  /** What became of the event: "0" sent, "1" received, "2" not sent in time, "3" acknowledged. */
  type: '0' | '1' | '2' | '3';
  resp?: unknown;
  time: string;
}

export interface PushRecord {
  time: string;
  data: unknown;
  desc: string;
}

const most = 100;

const stamped = (text: string) => `[${new Date().toTimeString().slice(0, 8)}]${text}`;

class DebugRecorder {
  /** False while the page in front, such as a chat, shows no snowfall. */
  isSnowOn = true;
  isDebugOn = true;
  /** The recorded requests. Like every list of the recorder, this one begins with the newest record. */
  history: RequestRecord[] = [];
  socketHistory: SocketRecord[] = [];
  updateProcess: string[] = [];
  pushHistory: PushRecord[] = [];
  socketConnHistory: string[] = [];

  constructor() {
    observed(
      this,
      'insertFetchData',
      'insertSocketData',
      'insertUpdateData',
      'insertPushData',
      'insertSocketConnData',
      'clearFetchData',
      'clearSocketData',
      'clearPushData',
      'clearUpdateData',
      'clearSocketConnData',
      'clearAll',
      'removeData',
      'setSnow',
    );
  }

  get isRecord(): boolean {
    return config.debug && this.isDebugOn;
  }

  setSnow(on: boolean): void {
    this.isSnowOn = on;
  }

  createReqProgress(
    url: string,
    request: { headers?: Record<string, string>; body?: string },
    method: string,
  ): RequestRecord {
    if (!this.isRecord) return {};
    const { headers = {}, body = {} } = request;
    return { url, requestStamp: Date.now(), requestHeader: headers, requestBody: body, method };
  }

  insertFetchData(record: RequestRecord | undefined): void {
    if (this.isRecord && record) this.history = [masked(record), ...this.history.slice(0, most - 1)];
  }

  insertSocketData(record: SocketRecord | undefined): void {
    if (this.isRecord && record)
      this.socketHistory = [masked(record), ...this.socketHistory.slice(0, most - 1)];
  }

  /** Records a line about an update. `replaceLast` replaces the newest line, as when a download advances. */
  insertUpdateData(text: string, replaceLast = false): void {
    if (this.isRecord && text)
      this.updateProcess = [stamped(text), ...this.updateProcess.slice(replaceLast ? 1 : 0)];
  }

  insertPushData(record: PushRecord | undefined): void {
    if (this.isRecord && record) this.pushHistory = [masked(record), ...this.pushHistory];
  }

  insertSocketConnData(text: string): void {
    if (this.isRecord && text) this.socketConnHistory = [stamped(text), ...this.socketConnHistory];
  }

  clearFetchData(silent = false): void {
    if (this.cleared(silent)) this.history = [];
  }

  clearSocketData(silent = false): void {
    if (this.cleared(silent)) this.socketHistory = [];
  }

  clearPushData(silent = false): void {
    if (this.cleared(silent)) this.pushHistory = [];
  }

  clearUpdateData(silent = false): void {
    if (this.cleared(silent)) this.updateProcess = [];
  }

  clearSocketConnData(silent = false): void {
    if (this.cleared(silent)) this.socketConnHistory = [];
  }

  clearAll(silent = false): void {
    this.clearFetchData(silent);
    this.clearSocketData(true);
    this.clearPushData(true);
    this.clearUpdateData(true);
  }

  removeData(record: RequestRecord): void {
    this.history = this.history.filter((other) => other !== record);
  }

  private cleared(silent: boolean): boolean {
    if (this.isRecord && !silent) ui.toast('清空成功', 'success');
    return this.isRecord;
  }
}

export const debugRecorder = new DebugRecorder();
