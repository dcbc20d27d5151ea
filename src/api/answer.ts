import type { Payload } from '../models/payload';
import { isWebPage } from '../platform/http/isWebPage';
import type { HttpAnswer } from '../platform/http/types';
import { readable } from './readable';

/** Every JSON answer tells the service's clock in milliseconds. */
export type Answer<T> = T & { apiServerTime: string | null };

export function parsed(text: string): unknown {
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
export function isFromService({ status, headers, text }: HttpAnswer): boolean {
  const isPage = isWebPage(text) || headers['content-type']?.includes('html');
  if (isPage && text.trim()) return false;
  return status <= 501 || Boolean((parsed(text) as Payload | undefined)?.error_message);
}

export const isDone = (answer: HttpAnswer): boolean => answer.status < 400 && isFromService(answer);

export const serverTime = (answer: HttpAnswer): string | null => answer.headers['x-server-time'] ?? null;
