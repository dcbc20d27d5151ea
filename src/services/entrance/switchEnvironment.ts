import { canSwitchCustomEnv, config } from '../../core/config';
import { RuntimeEnv } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { chatDao } from '../../db/chatDao';
import { clubChatHistoryDao } from '../../db/clubChatHistoryDao';
import { clubMessageCenterDao } from '../../db/clubMessageCenterDao';
import { fileTaskDao } from '../../db/fileTaskDao';
import { partyChatInfoDao } from '../../db/partyChatInfoDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import { socketEventDao } from '../../db/socketEventDao';
import { userDao } from '../../db/userDao';
import { codeUpdate } from '../../platform/codeUpdate';
import { keyValue } from '../../platform/keyValue';
import { fileTaskService } from '../fileTask/fileTaskService';

/** The tables that a switch empties: their members, clubs and messages exist in one environment only. */
const tables = [
  chatDao,
  clubChatHistoryDao,
  clubMessageCenterDao,
  fileTaskDao,
  partyChatInfoDao,
  privateChatHistoryDao,
  socketEventDao,
  userDao,
];

/** Two environments that are one service under two addresses. */
const twins = [RuntimeEnv.staging, RuntimeEnv.stagingBk];

async function forgetEverything(): Promise<void> {
  await createStores().selfStore.clearSelfStore(undefined, true);
  await Promise.all(tables.map((table) => table.dropTable()));
  const addresses = await persisted.endPoints.get();
  await keyValue.clear();
  if (addresses) await persisted.endPoints.set(addresses);
}

/**
 * For developers: restarts the app with another service, and returns only when there is nothing to switch. As
 * it deletes stored messages, it works in debug builds only.
 */
export async function switchEnvironment(env: RuntimeEnv): Promise<void> {
  const { appStore } = createStores();
  const isOther = env === RuntimeEnv.custom ? canSwitchCustomEnv() : env !== appStore.runtimeEnv;
  if (!config.debug || !isOther) return;

  appStore.disconnectSocket();
  fileTaskService.stopTask();
  const isSameService = twins.includes(env) && twins.includes(appStore.runtimeEnv);
  if (!isSameService) await forgetEverything();
  await persisted.runtimeEnv.set(env);
  await codeUpdate.restart();
}
