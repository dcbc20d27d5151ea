import { createStores } from '../../core/registry';
import { fileTaskDao } from '../../db/fileTaskDao';

/** The queue of uploads that outlive the app's run. */
export const fileTaskService = {
  /** What was under way when the app ended waits again. */
  init: () => fileTaskDao.updateStatusDoing2Init(createStores().selfStore.userInfo!.id),
};
