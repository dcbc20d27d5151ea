import { when } from 'mobx';
import { sameLogin } from '../../api/sameLogin';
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

interface Item {
  payload: unknown;
  key: string | undefined;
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

/** Events that are being handled. */
const inWork = new Map<string, Promise<void>>();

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
 * an event whose storing failed, or during which the app was killed or its member left, is handled when the service
 * repeats it.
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

  const inWorkAs = (key: string | undefined) => `${type}/${key}`; // several passes may look at one event

  async function handleNew(items: Item[], isBatch: boolean, stay: () => void): Promise<void> {
    const ids = [...new Set(items.flatMap(({ key }) => key ?? []))];
    const known = new Set(await handledBefore(ids, type));
    stay();
    const seen = new Set(known);
    const fresh = items.filter(({ key }) => key === undefined || (!seen.has(key) && seen.add(key)));
    const payloads = fresh.map(({ payload }) => payload);
    if (fresh.length) await handle(isBatch ? payloads : payloads[0]);
    const createTime = Date.now();
    const handled = ids.filter((key) => !known.has(key));
    if (handled.length) await socketEventDao.insert(handled.map((key) => ({ id: key, type, createTime })));
  }

  return async (given: unknown): Promise<void> => {
    const stay = sameLogin(); // an event is for whoever is signed in when it comes
    if (!(await signedIn())) throw new Error('disconnected');
    stay();
    const isBatch = Array.isArray(given);
    const payloads: unknown[] = isBatch ? given : [given];
    let items = payloads.map((payload): Item => ({ payload, key: keyOf(payload) }));
    while (items.length) {
      // A second copy waits for what becomes of the first. What came with it doesn't: later messages would overtake it.
      const isCopy = ({ key }: Item) => inWork.has(inWorkAs(key));
      const copies = items.filter(isCopy);
      const free = items.filter((item) => !isCopy(item));
      const events = free.filter(({ key }) => key !== undefined).map(({ key }) => inWorkAs(key));
      const work = handleNew(free, isBatch, stay).finally(() => {
        for (const event of events) inWork.delete(event);
      });
      for (const event of events) inWork.set(event, work);
      await work;
      await Promise.allSettled(copies.map(({ key }) => inWork.get(inWorkAs(key))));
      items = copies;
    }
  };
}
