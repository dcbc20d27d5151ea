import type { Flag } from '../../core/enums';
import { observed } from '../../core/observed';
import { type VideoCallCloseType, VideoCallGiftFlag } from '../../models/call';
import type { VideoSession } from '../../services/call/VideoSession';
import { CallGifts, type PacketedGift } from './CallGifts';

/** How many milliseconds the call window takes to slide out. */
export const SLIDE = 250;

/** The state of the call window while there is no call. */
class Idle {
  /** The current call, or one that has ended but whose window is still visible. */
  session?: VideoSession = undefined;
  /** Whether the call window is open. Videos are paused meanwhile, and updates of the app wait. */
  isModalVisible = false;
  /** Whether the call window is open and hasn't begun to slide out. */
  isTranlateWrapVisible = false;
  isMaxSize = true;
  isGiftWrapVisible = false;
}

/** The window of a call, and the gifts in it. The call itself is the `session`. */
export class VideoCallStore extends Idle {
  private gifts = new CallGifts();

  constructor() {
    super();
    observed(this, 'set');
  }

  private set(fields: Partial<Idle>): void {
    Object.assign(this, fields);
  }

  setSession = (session: VideoSession) => this.set({ session });
  setModalVisible = (isModalVisible: boolean) => this.set({ isModalVisible });
  setGiftWrapVisible = (isGiftWrapVisible: boolean) => this.set({ isGiftWrapVisible });
  setMaxSize = (isMaxSize: boolean) => this.set({ isMaxSize });
  showWindow = () => this.set({ isModalVisible: true, isTranlateWrapVisible: true });

  /** The current call, unless it has ended. */
  get openSession(): VideoSession | undefined {
    return this.session?.isClose ? undefined : this.session;
  }

  /** Ends the current call. Returns its length in milliseconds, or 0 if there is none. */
  closeVideoCall(type: VideoCallCloseType, isActive: Flag, resetDelay: number): number {
    return this.session?.end(type, { isActive, stays: resetDelay }) ?? 0;
  }

  /** Shows for `stays` milliseconds why the call has ended, then slides the window out. */
  leave(session: VideoSession, stays: number): void {
    const ifThere = (act: () => void) => () => void (this.session === session && act());
    const slideOut = ifThere(() => {
      this.set({ isTranlateWrapVisible: false });
      setTimeout(ifThere(this.reset), SLIDE);
    });
    this.set({ isGiftWrapVisible: false });
    if (!stays) return slideOut();
    this.showWindow(); // a busy member's phone declines so soon that the window isn't open yet
    setTimeout(slideOut, stays);
  }

  private readonly reset = () => {
    this.gifts.clear();
    this.set(new Idle());
  };

  // ── Gifts ─────────────────────────────────────────────────────────────────────────────────────────────────

  /** Returns this gift if it is still on screen: sending it again then only raises its count there. */
  shouldPacketVideoGift = (giftId: number | string, userId: string, flag: VideoCallGiftFlag) =>
    this.gifts.find(giftId, userId, flag);

  onSendVideoGift(gift: PacketedGift, sessionId: string): void {
    if (this.openSession?.isEqual(gift.userId, sessionId)) this.gifts.show(gift, VideoCallGiftFlag.Send);
  }

  onReceiveVideoGift(gift: PacketedGift): void {
    if (this.openSession?.userId === gift.userId) this.gifts.show(gift, VideoCallGiftFlag.Receive);
  }
}
