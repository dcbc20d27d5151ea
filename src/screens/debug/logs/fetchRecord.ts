import type { RequestRecord } from '../../../core/debugRecorder';
import { dateTimeText } from '../../../utils/time/dateTimeText';

/** Formats a time as "2021-03-04 05:06:07 45". The milliseconds are left out when they are 0. */
export const stampText = (ms: number | undefined): string =>
  ms ? `${dateTimeText(ms)} ${ms % 1000 || ''}` : '';

export const isFailed = ({ error, status = 0 }: RequestRecord): boolean =>
  Boolean(error) || status < 200 || status > 208;

const errorText = ({ name, message }: Error) => (message ? `${name}: ${message}` : name);

/**
 * Returns the reason of a failure in one line. The service's response is long, and shown in the details only.
 */
export function failureText({ error, status }: RequestRecord): string {
  if (error instanceof Error) return errorText(error);
  return status === undefined && error ? String(error) : '';
}

const json = (value: unknown) => JSON.stringify(value, null, 4);

function valueText(value: unknown): string {
  if (value === undefined) return '';
  return typeof value === 'object' ? json(value) : String(value);
}

const timeLine = ({ requestStamp, responseStamp, errorStamp }: RequestRecord) =>
  requestStamp
    ? [
        `发起请求：${stampText(requestStamp)}`,
        responseStamp && `收到响应：${stampText(responseStamp)}`,
        errorStamp && `出错：${stampText(errorStamp)}`,
      ]
        .filter(Boolean)
        .join('\n')
    : '';

const errorDetails = (error: unknown) =>
  error instanceof Error
    ? { desc: errorText(error), errorType: error.name, message: error.message, stack: error.stack }
    : json(error);

/**
 * Returns the rows of the details, as names and texts. Response and error are left out if there were none.
 */
export function detailsOf(record: RequestRecord): [name: string, text: string][] {
  const { url, method, status, requestHeader, requestBody, responseHeader, responseBody, error } = record;
  const rows: [string, unknown][] = [
    ['url', url],
    ['method', method],
    ['status', status || '请求异常，无法获取status状态'],
    ['timeLine', timeLine(record)],
    ['requestHeader', requestHeader],
    ['requestBody', requestBody],
  ];
  if (responseHeader) rows.push(['responseHeader', responseHeader]);
  if (responseBody) rows.push(['responseBody', responseBody]);
  if (error) rows.push(['error', errorDetails(error)]);
  return rows.map(([name, value]) => [name, valueText(value)]);
}
