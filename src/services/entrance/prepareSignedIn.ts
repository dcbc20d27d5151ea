import { config } from '../../core/config';
import { ToAppStep } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { createStores, type Stores } from '../../core/registry';
import { withTimeout } from '../../core/withTimeout';
import { retryWithBackoff } from '../../utils/retryWithBackoff';
import { recordLastCall } from '../call/recordCall';
import { chatBaseService } from '../chat/chatBaseService';
import { fileTaskService } from '../fileTask/fileTaskService';
import { reddotCacheManager } from '../reddot/reddotCacheManager';

type Steps = Partial<Record<ToAppStep, (stores: Stores) => unknown>>;

/** The first steps of a start: lists then show which messages weren't sent, and how the last call ended. */
const unsent: Steps = {
  [ToAppStep.chatBaseServiceInit]: () => Promise.all([chatBaseService.init(), recordLastCall()]),
};

/** State that is stored on the phone. It must be loaded before the first message arrives. */
const stored: Steps = {
  [ToAppStep.bubbleStoreLoadMainBubble]: ({ bubbleStore }) => bubbleStore.loadMainBubble(),
  [ToAppStep.redDotStoreInitBubble]: ({ redDotStore }) => redDotStore.initBubble(),
  [ToAppStep.privateChatHistoryStoreInitHistory]: ({ privateChatHistoryStore }) =>
    privateChatHistoryStore.initHistory(true),
  [ToAppStep.worldChatStoreInitBubble]: ({ worldChatStore }) => worldChatStore.initBubble(),
  [ToAppStep.userStoreInit]: ({ userStore }) => userStore.init(),
  [ToAppStep.fileTaskServiceInit]: () => fileTaskService.init(),
};

/** State that is loaded from the service. The first page works without it: a failure keeps nobody out. */
const fetched: Steps = {
  [ToAppStep.selfStoreFetchFriendList]: ({ selfStore }) => selfStore.fetchFriendList(true),
  [ToAppStep.selfStoreFetchJoinClubList]: ({ selfStore }) => selfStore._fetchJoinClubList(true),
  [ToAppStep.appStoreSetLang]: ({ appStore }) => appStore.setLang(appStore.lang!, true),
  [ToAppStep.reddotCacheManagerInit]: () => reddotCacheManager.init(),
  [ToAppStep.appStoreUpdateBackendConifgWithApi]: ({ appStore }) => appStore.updateBackendConifgWithApi(true),
  [ToAppStep.partyChatStoreInitPartyChatInfo]: ({ partyChatStore }) => partyChatStore.initPartyChatInfo(true),
};

/** Steps that load what others may have changed since the member was last in the app. */
const refetched: Steps = {
  [ToAppStep.selfStoreFetchFriendList]: ({ selfStore }) => selfStore.fetchFriendList(false),
  [ToAppStep.selfStoreFetchJoinClubList]: ({ selfStore }) => selfStore._fetchJoinClubList(false),
};

const all = (steps: Steps, run: (step: () => Promise<void>) => Promise<void>) =>
  Promise.all(Object.entries(steps).map(([name, step]) => run(() => runToAppStep(name, step))));

async function runToAppStep(name: string, step: (stores: Stores) => unknown): Promise<void> {
  try {
    await step(createStores());
  } catch (failure) {
    logError(`toApp ${name} error:`, failure);
    throw failure;
  }
}

/** Fills the stores for the signed-in app. */
export async function prepareSignedIn(): Promise<void> {
  const { appStore, selfStore, worldWallStore, worldWallNotificationStore } = createStores();
  worldWallStore.clearWorldWallList();
  worldWallNotificationStore.clearWorldWallNotifictionList();

  const { token } = selfStore;
  if (!appStore.beenToAppRoute) for (const steps of [unsent, stored]) await all(steps, (step) => step());
  const coming = all(appStore.beenToAppRoute ? refetched : fetched, (step) =>
    retryWithBackoff(step, () => selfStore.token === token),
  );
  await withTimeout(config.startGate.sideLimit, coming);
}
