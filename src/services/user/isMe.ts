import { createStores } from '../../core/registry';
import { sameId } from '../../utils/sameId';

/** Whether an id is the member's own. Read inside an observer, it follows who is signed in. */
export const isMe = (id: unknown): boolean => sameId(id, createStores().selfStore.userInfo?.id);
