import { worldChatApi } from '../../api/worldChatApi';
import { logError } from '../../core/errorLog';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { quietQueue } from '../../core/serialQueue';
import { chatDao } from '../../db/chatDao';
import { type Chat, ChatContentType, ChatType, SocketStatus } from '../../models/chat';
import type { LikesReport } from '../../stores/competition/WorldActivityStore';
import { chatBaseService } from '../chat/chatBaseService';
import { fromSocket } from '../chat/fromSocket';
import { parsed } from '../socket/parsed';
import { fetchWorldMsg } from '../socket/socketEmit';

const batchSize = 100;

interface WorldItem {
  pos: number;
  datetime?: number;
  data?: { message?: { type: number; content: LikesReport } };
}

/** The type of the notice that somebody has liked a video of the competition. */
const entryLiked = 8;

function countLikes({ data, datetime = 0 }: WorldItem): void {
  if (data?.message?.type === entryLiked)
    createStores().worldActivityStore.hearOfLikes(data.message.content, datetime);
}

/**
 * Decides whether to store a batch of messages that begins at the place `first`, and whether to fetch more.
 * `expected` is the place of the next message that this phone lacks.
 */
export function readBatch(isFetch: boolean, expected: number | undefined, first: number) {
  if (expected === undefined) return { store: isFetch, fetch: isFetch };
  if (first === expected) return { store: true, fetch: isFetch };
  return { store: false, fetch: !isFetch && first > expected };
}

const logItem = (failure: unknown) => logError('Socket world msg item error:', failure);

/** An unreadable item keeps its place in the channel: otherwise the phone would wait for it for ever. */
function readItems(data: unknown[], expected = 0): WorldItem[] {
  let pos = expected;
  return data.map((item) => {
    let read = { pos } as WorldItem;
    try {
      read = parsed(item) as WorldItem;
    } catch (failure) {
      logItem(failure);
    }
    pos = read.pos + 1;
    return read;
  });
}

const chatsOf = (items: WorldItem[]): Chat[] =>
  items.flatMap((item) => {
    try {
      return [fromSocket.world(item, item.datetime)].flat().filter((chat) => chat != null);
    } catch (failure) {
      logItem(failure);
      return [];
    }
  });

/** Whether a batch has a message that never reached this phone. */
async function isNews(items: WorldItem[]): Promise<boolean> {
  for (const { id, owner, contentType, socketStatus } of chatsOf(items)) {
    const mayBeGone = contentType === ChatContentType.Recall || socketStatus === SocketStatus.Delete;
    if (!mayBeGone && !(await chatDao.queryById(id, owner))) return true;
  }
  return false;
}

type StatusChange = Parameters<typeof chatBaseService.report>[0][number];

const apply = (changes: StatusChange[]) =>
  chatBaseService.report(changes, 'world', 'world', ChatType.World, createStores().worldChatStore);

const inTurn = quietQueue();

/** True while missed changes have still to be requested. */
let isBehind = false;

/** Follows the world channel without gaps: every item has a place, and each place is taken in its turn. */
export const worldChatService = {
  getLocalPos: () => persisted.worldChatPlace.get(),
  setLocalPos: (pos: number) => persisted.worldChatPlace.set(pos),

  async fetchWorldChat(limit = batchSize): Promise<void> {
    await fetchWorldMsg(await this.getLocalPos(), limit);
  },

  /** Handles batches one at a time, in the order in which they arrive. */
  onWorldMsg({ data, isFetch }: { data: unknown; isFetch?: boolean }): void {
    inTurn(async () => {
      await this.saveWorldMsg(data, isFetch === true);
      if (isFetch) createStores().appStore.noteAnswerAfterMissed(); // each connection begins with a fetch
    });
  },

  async saveWorldMsg(data: unknown, isFetch: boolean): Promise<void> {
    if (!Array.isArray(data) || !data.length) return;
    let expected = await this.getLocalPos();
    const items = readItems(data, expected);
    const [{ pos: first }] = items;
    // A service that was restored from a backup counts from a lower place: without this, the channel would be
    // silent until it catches up.
    if (!isFetch && expected !== undefined && first < expected && (await isNews(items))) {
      await chatDao.leavePlaces('world', 'world', ChatType.World, first);
      expected = first;
    }
    const { store, fetch } = readBatch(isFetch, expected, first);
    if (store) await this.setLocalPos(await this.onReceive(items));
    if (!isFetch) items.forEach(countLikes);
    if (fetch) await this.fetchWorldChat();
  },

  /** Stores the readable items. Resolves with the place in the channel that comes after all of them. */
  async onReceive(items: WorldItem[]): Promise<number> {
    await chatBaseService.onReceive(createStores().worldChatStore, chatsOf(items), true);
    return items[items.length - 1].pos + 1;
  },

  // ── Messages that moderators delete or restore ────────────────────────────────────────────────────────────

  /** Deletes or restores a message, after storing the batches that came before: they may contain it. */
  onStatus(change: StatusChange): void {
    inTurn(() => apply([change]));
    if (isBehind) this.updatedMsg();
  },

  /**
   * Requests the changes that were missed during an absence. Only this updates the time from which they are
   * requested: changes that arrive over the socket say nothing about missed ones. Never rejects.
   */
  async updatedMsg(): Promise<void> {
    isBehind = true;
    try {
      const since = (await persisted.worldChatUpdated.get()) ?? (await chatDao.firstWorldTime()) / 1000;
      if (!since) {
        isBehind = false; // the phone has no messages that could have changed
        return;
      }
      const { list, apiServerTime } = await worldChatApi.getUpdatedMsg(Math.floor(since));
      await inTurn(async () => {
        await apply(list);
        await persisted.worldChatUpdated.set(Number(apiServerTime) / 1000);
        isBehind = false;
      });
    } catch {
      // The next change or connection requests the missed changes again, from the same time.
    }
  },
};
