import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import { config } from '../../core/config';
import { Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import {
  VideoCallCloseType as End,
  VideoSessionStatus as Status,
  VideoCallGiftFlag,
  VideoSession,
} from '../../models/call';
import { calls } from '../../platform/calls';
import type {
  CallCandidate,
  CallDescription,
  CallLine,
  CallLineListeners,
  CallLineState,
  CallStream,
  IceServer,
} from '../../platform/calls/types';
import { device } from '../../platform/device';
import { vibration } from '../../platform/vibration';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { CallGifts, type PacketedGift } from './CallGifts';

/** How long the window still tells how a call ended that the other side ended. */
const GOODBYE = 3000;
/** How long a connection may take to begin, and to come back. */
const PATIENCE = 10_000;

/** What two phones tell each other to connect, one thing at a time. */
export interface Exchange {
  sessionId: string;
  sdp?: CallDescription;
  candidate?: CallCandidate | null;
  ready?: true;
  cameraOpenFlag?: boolean;
}

type OnCandidate = (candidate: CallCandidate | null) => void;
type OnDescription = (description: CallDescription) => void;

/** The window's state while nobody calls. */
class Idle {
  session?: VideoSession = undefined;
  localStream?: CallStream = undefined;
  remoteStream?: CallStream = undefined;
  isFront?: boolean = undefined;
  isOpenCamera = false;
  isMuted = false;
  /** The call window is up; other features hold back meanwhile. */
  isModalVisible = false;
  /** The window is coming, or there, and not yet leaving. */
  isTranlateWrapVisible = false;
  isMaxSize = true;
  isGiftWrapVisible = false;
  /** How long the two have been connected, in milliseconds. */
  durationTimestamp = 0;
  /** What the other side says of its camera. */
  isTargetShowCamera = false;
  isRtcDisconnect = false;
  /** How the call just ended, until the window has gone. */
  lastVideoCallClose?: { target: string; type: End; isActive: Flag; duration: number; isRequest: Flag } =
    undefined;
}

/** The one video call at a time. What it has to say to the other phone goes through the callbacks it is given. */
export class VideoCallStore extends Idle {
  /** Kept back until the other phone is ready for them. */
  sdp: CallDescription | undefined = undefined;
  candidateList: CallCandidate[] = [];

  private pc: CallLine | undefined = undefined;
  private gifts = new CallGifts();
  private startTimestamp = 0;
  private endTimestamp = 0;
  /** Settles when the own camera is open, or can't be opened. */
  private opening: Promise<void> | undefined = undefined;
  private ticker: ReturnType<typeof setInterval> | undefined = undefined;
  private disconnection: ReturnType<typeof setTimeout> | undefined = undefined;
  private silence = () => {};
  private letSleep = () => {};

  constructor() {
    super();
    makeObservable<this, 'set'>(this, {
      session: observableRef,
      localStream: observableRef,
      remoteStream: observableRef,
      isFront: observable,
      isOpenCamera: observable,
      isMuted: observable,
      isModalVisible: observable,
      isTranlateWrapVisible: observable,
      isMaxSize: observable,
      isGiftWrapVisible: observable,
      durationTimestamp: observable,
      isTargetShowCamera: observable,
      isRtcDisconnect: observable,
      lastVideoCallClose: observableRef,
      isShowRemoteRTCView: computed,
      set: action,
    });
  }

  private set(fields: Partial<Idle>): void {
    Object.assign(this, fields);
  }

  get isShowRemoteRTCView(): boolean {
    const isOpen = this.session !== undefined && !this.session.isClose;
    return isOpen && this.remoteStream !== undefined && this.isTargetShowCamera;
  }

  setModalVisible = (isModalVisible: boolean) => this.set({ isModalVisible });
  setTranlateWrapVisibleVisible = (isTranlateWrapVisible: boolean) => this.set({ isTranlateWrapVisible });
  setGiftWrapVisible = (isGiftWrapVisible: boolean) => this.set({ isGiftWrapVisible });
  setMaxSize = (isMaxSize: boolean) => this.set({ isMaxSize });
  setTargetShowCamera = (isTargetShowCamera: boolean) => this.set({ isTargetShowCamera });

  /** False once the call has ended or another has taken its place: what comes late changes nothing. */
  isOpen(session: VideoSession | undefined): session is VideoSession {
    return session !== undefined && session === this.session && !session.isClose;
  }

  private openSession(userId: string, sessionId: string): VideoSession | undefined {
    const { session } = this;
    return this.isOpen(session) && session.isEqual(userId, sessionId) ? session : undefined;
  }

  // ── Ringing ───────────────────────────────────────────────────────────────────────────────────────────────

  request(userId: string, onTimeout: () => void): string {
    const session = new VideoSession(userId, Status.Request);
    this.set({ session });
    setTimeout(() => {
      if (!this.isOpen(session) || session.status === Status.Call) return;
      onTimeout();
      this.closeVideoCall(End.Timeout, Flag.no, GOODBYE);
    }, config.videoCallOvertime);
    return session.id;
  }

  requestSuccess(servers: IceServer[], onCandidate: OnCandidate, onDescription: OnDescription): void {
    this.startCall(true);
    this.createPC(servers, {
      onCandidate,
      onOfferDue: () => void this.pc?.offer().then(onDescription, () => {}),
    });
  }

  requestError(_failure: unknown): void {
    this.closeVideoCall(End.Error, Flag.no, 0);
  }

  /** Somebody calls. False when this phone can't ring now; that leaves a missed call. */
  onRequest(userId: string, sessionId: string, timestamp: number): boolean {
    if (this.session || !calls.available) {
      eventConfig.emitVideoCallCloseEvent(userId, End.Timeout, Flag.no, 0, Flag.no, timestamp);
      return false;
    }
    this.silence = ringing();
    this.set({ session: new VideoSession(userId, Status.Response, sessionId) });
    return true;
  }

  /** The member answers, or refuses. */
  response(accept: false): void;
  response(accept: true, servers: IceServer[], onCandidate: OnCandidate): void;
  response(accept: boolean, servers: IceServer[] = [], onCandidate: OnCandidate = () => {}): void {
    const { session } = this;
    if (!this.isOpen(session) || session.status !== Status.Response) return;
    if (!accept) {
      this.closeVideoCall(End.Decline, Flag.yes, 0);
      return;
    }
    this.startCall(false);
    this.openPC();
    this.createPC(servers, { onCandidate });
  }

  /** The other member has answered, or refused. */
  onResponse(userId: string, sessionId: string, accept: boolean, timestamp: number): boolean {
    const session = this.openSession(userId, sessionId);
    if (session?.status !== Status.Request) return false;
    if (accept) {
      this.silence();
      this.openPC();
    } else this.closeVideoCall(End.Decline, Flag.no, GOODBYE, timestamp);
    return accept;
  }

  cancle(): void {
    const { session } = this;
    if (this.isOpen(session) && session.status === Status.Request)
      this.closeVideoCall(End.Cancel, Flag.yes, 0);
  }

  onCancle(userId: string, sessionId: string, _isRequest: Flag, timestamp: number): void {
    if (this.openSession(userId, sessionId)) this.closeVideoCall(End.Cancel, Flag.no, GOODBYE);
    else eventConfig.emitVideoCallCloseEvent(userId, End.Cancel, Flag.no, 0, Flag.no, timestamp);
  }

  // ── Connected ─────────────────────────────────────────────────────────────────────────────────────────────

  /** Ends a connected call and tells how long it was; -1 when there is none. */
  hangup(): number {
    const { session } = this;
    if (!this.isOpen(session) || session.status !== Status.Call) return -1;
    return this.end(Flag.yes, 0);
  }

  onHangup(userId: string, sessionId: string): void {
    if (this.openSession(userId, sessionId)?.status === Status.Call) this.end(Flag.no, GOODBYE);
  }

  private end(isActive: Flag, resetDelay: number): number {
    this.endTimestamp = TimeUtils.now();
    return this.closeVideoCall(End.Hangup, isActive, resetDelay);
  }

  private openPC(): void {
    this.startTimestamp = TimeUtils.now();
    this.ticker = setInterval(() => {
      this.set({ durationTimestamp: Math.max(TimeUtils.now() - this.startTimestamp, 0) });
    }, 1000);
    this.session?.changeStatus(Status.Call);
  }

  private createPC(servers: IceServer[], listeners: Pick<CallLineListeners, 'onCandidate' | 'onOfferDue'>) {
    const session = this.session!;
    this.pc = calls.connect(servers, {
      ...listeners,
      onStream: (remoteStream) => this.set({ remoteStream }),
      onState: (state) => this.onConnection(session, state),
    });
    if (session.isRequest === Flag.yes) return;
    setTimeout(() => {
      if (this.isOpen(session) && this.pc?.state === 'new') this.lose(session);
    }, PATIENCE);
  }

  private onConnection(session: VideoSession, state: CallLineState): void {
    if (state === 'disconnected' || state === 'failed') return this.lose(session);
    this.set({ isRtcDisconnect: false });
    clearTimeout(this.disconnection);
    this.disconnection = undefined;
  }

  /** The connection may still come back for a while. */
  private lose(session: VideoSession): void {
    this.set({ isRtcDisconnect: true });
    this.disconnection ??= setTimeout(() => {
      if (!this.isOpen(session)) return;
      if (session.status === Status.Request) this.closeVideoCall(End.Timeout, Flag.no, 0);
      else this.end(Flag.no, 0);
    }, PATIENCE);
  }

  /** Applies one thing that the other phone tells. */
  async onExchange(
    userId: string,
    { sessionId, sdp, candidate, ready, cameraOpenFlag }: Exchange,
    onReady: () => void,
    onAnswer: OnDescription,
    onCamera: (flag: boolean) => void,
  ): Promise<void> {
    const session = this.openSession(userId, sessionId);
    if (!session) return;
    session.isExchangeReady = true;
    const { pc } = this;
    if (session.status !== Status.Call || !pc) return;
    if (sdp) {
      await pc.hear(sdp);
      if (sdp.type !== 'offer') return;
      await this.opening; // an answer without the own pictures would keep them out of the call
      if (this.isOpen(session)) onAnswer(await pc.answer());
    } else if (candidate) await pc.addCandidate(candidate);
    else if (ready) onReady();
    else if (cameraOpenFlag !== undefined) onCamera(cameraOpenFlag);
  }

  // ── The own camera and microphone ─────────────────────────────────────────────────────────────────────────

  loadLocalStream(isOpenCamera: boolean): void {
    const { session } = this;
    if (!this.isOpen(session)) return;
    this.set({ isOpenCamera, isFront: true });
    const use = (localStream?: CallStream) => {
      if (!this.isOpen(session)) return localStream?.release();
      localStream?.setCamera(this.isOpenCamera);
      this.set({ localStream });
      this.pc?.send(localStream);
    };
    this.opening = calls.getLocalStream(true).then(use, () => use());
  }

  private removeLocalStream(): void {
    this.localStream?.release();
    this.set({ localStream: undefined });
  }

  setCameraOpen(isOpenCamera: boolean): void {
    if (!this.localStream || isOpenCamera === this.isOpenCamera) return;
    this.localStream.setCamera(isOpenCamera);
    this.set({ isOpenCamera });
  }

  setMute(isMuted: boolean): void {
    if (!this.localStream || isMuted === this.isMuted) return;
    this.localStream.setMicrophone(!isMuted);
    this.set({ isMuted });
  }

  switchCamera(): void {
    const { localStream, isFront } = this;
    if (!localStream) return;
    this.set({ isFront: !isFront });
    localStream.turn(!isFront).catch(() => {
      if (this.localStream === localStream) this.set({ isFront });
    });
  }

  // ── Gifts ─────────────────────────────────────────────────────────────────────────────────────────────────

  /** The gift on screen in whose packet another of its kind is counted. */
  shouldPacketVideoGift = (giftId: number | string, userId: string, flag: VideoCallGiftFlag) =>
    this.gifts.find(giftId, userId, flag);

  onSendVideoGift(gift: PacketedGift, sessionId: string): void {
    if (this.openSession(gift.userId, sessionId)) this.gifts.show(gift, VideoCallGiftFlag.Send);
  }

  onReceiveVideoGift(gift: PacketedGift): void {
    const { session } = this;
    if (this.isOpen(session) && session.userId === gift.userId)
      this.gifts.show(gift, VideoCallGiftFlag.Receive);
  }

  // ── The end ───────────────────────────────────────────────────────────────────────────────────────────────

  /** Ends any call and tells how long it was, in milliseconds: 0 without one. */
  closeVideoCall(type: End, isActive: Flag, resetDelay: number, time = TimeUtils.now()): number {
    const { session } = this;
    if (!session) return 0;
    if (session.isClose) {
      if (!resetDelay) this.reset();
      return 0;
    }
    const { userId: target, isRequest } = session;
    const duration = Math.max(this.endTimestamp - this.startTimestamp, 0);
    this.set({ lastVideoCallClose: { target, type, isActive, duration, isRequest } });
    session.close();
    this.stopCall();
    eventConfig.emitVideoCallCloseEvent(target, type, isActive, duration, isRequest, time);

    if (!resetDelay) this.reset();
    else
      setTimeout(() => {
        if (this.session === session) this.reset();
      }, resetDelay);
    return duration;
  }

  private startCall(isCaller: boolean): void {
    this.silence();
    if (isCaller) this.silence = calls.ring('ringback');
    this.letSleep = calls.keepAwake();
  }

  private stopCall(): void {
    this.silence();
    this.letSleep();
    clearInterval(this.ticker);
    clearTimeout(this.disconnection);
    this.disconnection = undefined;
    this.removeLocalStream();
    this.pc?.close();
    this.pc = undefined;
  }

  private reset(): void {
    this.gifts.clear();
    this.sdp = undefined;
    this.candidateList = [];
    this.startTimestamp = 0;
    this.endTimestamp = 0;
    this.opening = undefined;
    this.set(new Idle());
  }
}

/** Sounds and vibrates until the answered function is called. */
function ringing(): () => void {
  const isIos = device.facts().platform === 'ios';
  const stopTone = calls.ring('ringtone');
  vibration.pattern(isIos ? config.videoCallVibrateIOS : config.videoCallVibrateAndroid);
  return () => {
    stopTone();
    vibration.stop();
  };
}
