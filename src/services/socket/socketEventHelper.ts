import { when } from 'mobx';
import type { SocketEventType } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import { socketEventDao } from '../../db/socketEventDao';
import { parsed } from './parsed';

/** Where an event carries its id, and which of them are looked up. */
export interface EventIdentity {
  type: SocketEventType;
  /** Such as "data.event_id". */
  id: string;
  /** With a path, only payloads that hold something there are looked up. */
  command?: string;
}

/** Handles the payloads and settles when their effect is stored; only then do they count as handled. */
type Handler = (payload: unknown) => Promise<void>;

function at(payload: unknown, path: string[]): unknown {
  let value = payload;
  for (const step of path) value = (value as Record<string, unknown> | null | undefined)?.[step];
  return value;
}

function readable(payload: unknown): unknown {
  try {
    return parsed(payload);
  } catch {
    return undefined; // the handler will say what is wrong with it
  }
}

let lastLook: Promise<string[]> = Promise.resolve([]);

/**
 * Which of these events were handled before. Whoever has none to look up waits for those who do: what somebody says now
 * mustn't overtake the messages of an absence.
 */
function handledBefore(ids: string[], type: SocketEventType): Promise<string[]> {
  const nothing = () => [];
  if (!ids.length) return lastLook.then(nothing, nothing);
  lastLook = socketEventDao.known(ids, type);
  return lastLook;
}

const inWork = new Map<string, Promise<void>>();

/** Works on these events when nobody else does: a second copy waits for what becomes of the first. */
async function alone(events: string[], work: () => Promise<void>): Promise<void> {
  const others = () => events.flatMap((event) => inWork.get(event) ?? []);
  while (others().length) await Promise.allSettled(others());
  const working = work();
  for (const event of events) inWork.set(event, working);
  try {
    await working;
  } finally {
    for (const event of events) inWork.delete(event);
  }
}

/** The own record may still be loading when the first events come in. False: the connection went first. */
async function signedIn(): Promise<boolean> {
  const { selfStore, appStore } = createStores();
  if (selfStore.userInfo) return true;
  logError('socketEventHelper userInfo is null');
  const connected = appStore.isSocketConnect;
  await when(() => selfStore.userInfo !== undefined || appStore.isSocketConnect !== connected);
  return selfStore.userInfo !== undefined;
}

/**
 * Makes a handler handle each event once for each member. An id is remembered only when the handler has settled:
 * an event whose storing failed, or during which the app was killed, is handled when the service repeats it.
 */
export function socketEventHelper(handle: Handler, { type, id, command }: EventIdentity) {
  const idPath = id.split('.');
  const commandPath = command?.split('.');
  const keyOf = (given: unknown): string | undefined => {
    const payload = readable(given);
    if (commandPath && at(payload, commandPath) == null) return undefined;
    const value = at(payload, idPath);
    // A record is no id: made a text it may fail, and keep the whole batch back for ever.
    return value == null || typeof value === 'object'
      ? undefined
      : `${value}@${createStores().selfStore.userInfo!.id}`;
  };

  return async (payload: unknown): Promise<void> => {
    if (!(await signedIn())) throw new Error('disconnected');
    const isBatch = Array.isArray(payload);
    const items: unknown[] = isBatch ? payload : [payload];
    const keys = items.map(keyOf);
    const ids = [...new Set(keys.filter((key) => key !== undefined))];
    const events = ids.map((key) => `${type}/${key}`); // several passes may look at one event

    await alone(events, async () => {
      const known = new Set(await handledBefore(ids, type));
      const seen = new Set(known);
      const fresh = items.filter((_, index) => {
        const key = keys[index];
        if (key === undefined) return true;
        return !seen.has(key) && seen.add(key);
      });
      if (isBatch) await handle(fresh);
      else if (fresh.length) await handle(payload);
      const createTime = Date.now();
      const handled = ids.filter((key) => !known.has(key));
      if (handled.length) await socketEventDao.insert(handled.map((key) => ({ id: key, type, createTime })));
    });
  };
}
