import type { Payload } from '../models/payload';
import { isWebPage } from '../platform/http/isWebPage';
import type { HttpResponse } from '../platform/http/types';
import { withValidFields } from './withValidFields';

/** A JSON response, with the service's time in milliseconds. */
export type ApiResponse<T> = T & { apiServerTime: string | null };

export function parsed(text: string): unknown {
  try {
    const sent = JSON.parse(text);
    const isAboutList = Boolean(sent?.list);
    const read = withValidFields(sent);
    // `withValidFields` removes a `list` that isn't an array. The caller can't use the response without it.
    return isAboutList && !read.list ? undefined : read;
  } catch {
    return undefined;
  }
}

/**
 * Whether a response comes from the service itself. A web page, or a proxy's error (status above 501),
 * doesn't tell whether the work was done.
 */
export function isFromService({ status, headers, text }: HttpResponse): boolean {
  const isPage = isWebPage(text) || headers['content-type']?.includes('html');
  if (isPage && text.trim()) return false;
  return status <= 501 || Boolean((parsed(text) as Payload | undefined)?.error_message);
}

export const isDone = (response: HttpResponse): boolean => response.status < 400 && isFromService(response);

export const serverTime = (response: HttpResponse): string | null =>
  response.headers['x-server-time'] ?? null;
