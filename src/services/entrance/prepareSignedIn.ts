import { ToAppStep } from '../../core/enums';
import { createStores, type Stores } from '../../core/registry';
import { chatBaseService } from '../chat/chatBaseService';
import { CatchErrorUtil } from '../errorLog/CatchErrorUtil';
import { fileTaskService } from '../fileTask/fileTaskService';
import { reddotCacheManager } from '../reddot/reddotCacheManager';

type Steps = Partial<Record<ToAppStep, (stores: Stores) => unknown>>;

/** The steps of a stage start together; the next stage waits for all of them. */
const firstEntry: Steps[] = [
  {
    [ToAppStep.bubbleStoreLoadMainBubble]: ({ bubbleStore }) => bubbleStore.loadMainBubble(),
    [ToAppStep.redDotStoreInitBubble]: ({ redDotStore }) => redDotStore.initBubble(),
    [ToAppStep.chatBaseServiceInit]: () => chatBaseService.init(), // before any list tells what was sent
  },
  {
    [ToAppStep.selfStoreFetchFriendList]: ({ selfStore }) => selfStore.fetchFriendList(true),
    [ToAppStep.selfStoreFetchJoinClubList]: ({ selfStore }) => selfStore._fetchJoinClubList(true),
    [ToAppStep.appStoreSetLang]: ({ appStore }) => appStore.setLang(appStore.lang!, true),
    [ToAppStep.reddotCacheManagerInit]: () => reddotCacheManager.init(),
    [ToAppStep.appStoreUpdateBackendConifgWithApi]: ({ appStore }) =>
      appStore.updateBackendConifgWithApi(true),
  },
  {
    [ToAppStep.privateChatHistoryStoreInitHistory]: ({ privateChatHistoryStore }) =>
      privateChatHistoryStore.initHistory(true),
    [ToAppStep.worldChatStoreInitBubble]: ({ worldChatStore }) => worldChatStore.initBubble(),
    [ToAppStep.userStoreInit]: ({ userStore }) => userStore.init(),
    [ToAppStep.partyChatStoreInitPartyChatInfo]: ({ partyChatStore }) =>
      partyChatStore.initPartyChatInfo(true),
    [ToAppStep.fileTaskServiceInit]: () => fileTaskService.init(),
  },
];

/** The member was in the app already since signing in: only what others may have changed is fetched anew. */
const laterEntry: Steps[] = [
  {
    [ToAppStep.selfStoreFetchFriendList]: ({ selfStore }) => selfStore.fetchFriendList(false),
    [ToAppStep.selfStoreFetchJoinClubList]: ({ selfStore }) => selfStore._fetchJoinClubList(false),
  },
];

async function runToAppStep(name: string, step: (stores: Stores) => unknown): Promise<void> {
  try {
    await step(createStores());
  } catch (failure) {
    const text = failure instanceof Error ? failure.stack : JSON.stringify(failure);
    CatchErrorUtil.saveErrorLog(`toApp ${name} error:${text}`);
    throw failure;
  }
}

/** Fills the stores for the signed-in app, then connects. The first failure stops the stages after it. */
export async function prepareSignedIn(connect: () => Promise<void>): Promise<void> {
  const { appStore, worldWallStore, worldWallNotificationStore } = createStores();
  worldWallStore.clearWorldWallList();
  worldWallNotificationStore.clearWorldWallNotifictionList();

  const stages = appStore.beenToAppRoute ? laterEntry : firstEntry;
  for (const steps of [...stages, { [ToAppStep.appStoreConnectSocket]: connect }])
    await Promise.all(Object.entries(steps).map(([name, step]) => runToAppStep(name, step)));
}
