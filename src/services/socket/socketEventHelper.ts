import { when } from 'mobx';
import { rememberLogin } from '../../api/sameLogin';
import type { SocketEventType } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import { socketEventDao } from '../../db/socketEventDao';
import type { Payload } from '../../models/payload';
import type { EventIdentity } from './SocketEvent';

interface Item {
  payload: Payload;
  key: string | undefined;
}

/** Handles the payloads and resolves when their effect is stored; only then do they count as handled. */
type Handler = (payload: Payload) => Promise<void>;

function at(payload: unknown, path: string[]): unknown {
  let value = payload;
  for (const step of path) value = (value as Record<string, unknown> | null | undefined)?.[step];
  return value;
}

let lastLookup: Promise<string[]> = Promise.resolve([]);

/**
 * Finds out which of these events were handled before. Even without ids, it waits for the lookup that is
 * running: a new message mustn't overtake messages that were missed.
 */
function handledBefore(ids: string[], type: SocketEventType): Promise<string[]> {
  const nothing = () => [];
  if (!ids.length) return lastLookup.then(nothing, nothing);
  lastLookup = socketEventDao.known(ids, type);
  return lastLookup;
}

/** Events that are being handled. */
const inProgress = new Map<string, Promise<void>>();

/**
 * Waits for the member's own record, which may still be loading when the first events arrive. Resolves with
 * false when the connection changed before that.
 */
async function waitForMember(): Promise<boolean> {
  const { selfStore, appStore } = createStores();
  if (selfStore.userInfo) return true;
  logError('socketEventHelper userInfo is null');
  const connected = appStore.isSocketConnect;
  await when(() => selfStore.userInfo !== undefined || appStore.isSocketConnect !== connected);
  return selfStore.userInfo !== undefined;
}

/**
 * Wraps a handler so that it handles each event once for each member. An id is stored only when the handler
 * has resolved. If it rejects, or the app ends or the member signs out before that, the event is handled when
 * the service repeats it.
 */
export function socketEventHelper(handle: Handler, { type, id, command }: EventIdentity) {
  const idPath = id.split('.');
  const commandPath = command?.split('.');
  const keyOf = (payload: Payload): string | undefined => {
    if (commandPath && at(payload, commandPath) == null) return undefined;
    const value = at(payload, idPath);
    // An object is no id: converting it to text may throw, and its batch would be repeated for ever.
    return value == null || typeof value === 'object'
      ? undefined
      : `${value}@${createStores().selfStore.userInfo!.id}`;
  };

  const progressKey = (key: string | undefined) => `${type}/${key}`; // events of two types may share an id

  async function handleNew(items: Item[], isBatch: boolean, assertSameLogin: () => void): Promise<void> {
    const ids = [...new Set(items.flatMap(({ key }) => key ?? []))];
    const known = new Set(await handledBefore(ids, type));
    assertSameLogin();
    const seen = new Set(known);
    const payloads: Payload[] = [];
    for (const { key, payload } of items) {
      if (key !== undefined && seen.has(key)) continue;
      if (key !== undefined) seen.add(key);
      payloads.push(payload);
    }
    if (payloads.length) await handle(isBatch ? payloads : payloads[0]);
    const createTime = Date.now();
    const handled = ids.filter((key) => !known.has(key));
    if (handled.length) await socketEventDao.insert(handled.map((key) => ({ id: key, type, createTime })));
  }

  return async (given: Payload): Promise<void> => {
    const assertSameLogin = rememberLogin(); // an event is for whoever is signed in when it comes
    if (!(await waitForMember())) throw new Error('disconnected');
    assertSameLogin();
    const isBatch = Array.isArray(given);
    const payloads: Payload[] = isBatch ? given : [given];
    let items = payloads.map((payload): Item => ({ payload, key: keyOf(payload) }));
    while (items.length) {
      // A copy of an event waits for the result of the first one. The other events of its batch don't wait:
      // later messages would overtake them.
      const isCopy = ({ key }: Item) => inProgress.has(progressKey(key));
      const copies = items.filter(isCopy);
      const free = items.filter((item) => !isCopy(item));
      const events = free.filter(({ key }) => key !== undefined).map(({ key }) => progressKey(key));
      const work = handleNew(free, isBatch, assertSameLogin).finally(() => {
        for (const event of events) inProgress.delete(event);
      });
      for (const event of events) inProgress.set(event, work);
      await work;
      await Promise.allSettled(copies.map(({ key }) => inProgress.get(progressKey(key))));
      items = copies;
    }
  };
}
