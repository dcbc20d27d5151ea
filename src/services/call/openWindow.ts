import { createStores } from '../../core/registry';
import type { VideoSession } from '../../models/call';

/** The window slides in before it is filled, and out before the call ends. */
export const SLIDE = 250;

/**
 * Unless the call has ended meanwhile, `then` runs when the window stands. Who is busy declines at once: the window
 * comes all the same, to say so.
 */
export function openWindow(session: VideoSession | undefined, then = () => {}): void {
  const { videoCallStore } = createStores();
  const isCurrent = () => session !== undefined && videoCallStore.session === session;
  if (!isCurrent()) return;
  videoCallStore.setTranlateWrapVisibleVisible(true);
  setTimeout(() => {
    if (!isCurrent()) return;
    videoCallStore.setModalVisible(true);
    if (videoCallStore.isOpen(session)) then();
  }, SLIDE);
}
