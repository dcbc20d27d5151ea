import { createStores } from '../../core/registry';
import type { VideoSession } from '../../models/call';

/** The window slides in before it is filled, and out before the call ends. */
export const SLIDE = 250;

/** Unless the call has ended meanwhile, `then` runs when the window stands. */
export function openWindow(session: VideoSession | undefined, then = () => {}): void {
  const { videoCallStore } = createStores();
  if (!videoCallStore.isOpen(session)) return;
  videoCallStore.setTranlateWrapVisibleVisible(true);
  setTimeout(() => {
    if (!videoCallStore.isOpen(session)) return;
    videoCallStore.setModalVisible(true);
    then();
  }, SLIDE);
}
