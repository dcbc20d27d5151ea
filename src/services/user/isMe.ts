import { sameId } from '../../core/sameId';
import { ownId } from '../../core/session';

/** Whether an id is the member's own. Observers that call it are updated when another member signs in. */
export const isMe = (id: unknown): boolean => sameId(id, ownId());
