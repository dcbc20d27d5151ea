import type { Id } from '../../api/types';
import { ui } from '../../core/ui';

export const openEntry = (submit_id: Id, needShare = false): void =>
  ui.open('ActivityDetailScreen', { submit_id, needShare }, `ActivityDetailScreen${submit_id}`);
