import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import { config } from '../../core/config';
import { Flag, flagOf } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { monotonicNow } from '../../core/monotonicNow';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { VideoCallCloseType as End, VideoSessionStatus as Status } from '../../models/call/enums';
import { calls } from '../../platform/calls';
import type {
  CallCandidate,
  CallDescription,
  CallLine,
  CallLineState,
  CallStream,
  IceServer,
  LocalStreamListeners,
} from '../../platform/calls/types';
import { randomId } from '../../platform/digest';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { ringing } from './ringing';
import { type Exchange, rtcSokcetEmit, sendSignal } from './signals';

type State = 'calling' | 'ringing' | 'answering' | 'connecting' | 'talking' | 'lost';

/** The status that the call's window shows in each state. */
const statuses: Record<State, Status> = {
  calling: Status.Request,
  ringing: Status.Response,
  answering: Status.Response,
  connecting: Status.Call,
  talking: Status.Call,
  lost: Status.Call,
};

/**
 * How a call in each status ends: `own` if this member ends it, `other` if the other one does. `signal` tells
 * the other phone.
 */
const endings: Record<Status, { own: End; other: End; signal: string }> = {
  [Status.Request]: { own: End.Cancel, other: End.Decline, signal: 'cancel' },
  [Status.Response]: { own: End.Decline, other: End.Cancel, signal: 'decline' },
  [Status.Call]: { own: End.Hangup, other: End.Hangup, signal: 'hangup' },
};

/** How the chat shows a call during which the app ended. */
const interrupted: Record<Status, End> = {
  [Status.Request]: End.Cancel,
  [Status.Response]: End.Timeout,
  [Status.Call]: End.Hangup,
};
/** How often the state of a running call is stored. */
const NOTE_INTERVAL = 5000;

/** How long the window stays open to tell why a call is over, unless the member has ended it herself. */
const GOODBYE_TIME = 3000;
/** How long the connection of a call may take to begin, or to return after a break. */
const CONNECTION_LIMIT = 10_000;
/** How long a camera must stay on or off until the screen and the other phone show the change. */
const CAMERA_DELAY = 500;

interface Ending {
  isActive?: Flag;
  /** How long the call's window stays open after the end, in milliseconds. */
  stays?: number;
  /** False if the other phone has ended the call, and needn't be told of the end. */
  tells?: boolean;
  time?: number;
}

function debounced<Value>(act: (value: Value) => void): (value: Value) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (value) => {
    clearTimeout(timer);
    timer = setTimeout(() => act(value), CAMERA_DELAY);
  };
}

/** A video call between the signed-in member and another one. A second `end()` does nothing. */
export class VideoSession {
  /** How long a call may stay in each state, and what happens then: nobody waits long for a lost phone. */
  private static readonly limits: Partial<Record<State, [ms: number, then: (call: VideoSession) => void]>> = {
    calling: [
      config.videoCallOvertime,
      // A call that never reached the service counts as cancelled, not as unanswered.
      (call) => (call.pc ? call.end(End.Timeout, { stays: GOODBYE_TIME }) : call.end(End.Cancel)),
    ],
    // The caller gives up a little earlier and tells this phone: the limit matters if that signal is lost.
    ringing: [config.videoCallOvertime + 3000, (call) => call.end(End.Timeout)],
    // By now the response with the ICE servers counts as lost: the caller's servers are enough to connect.
    answering: [5000, (call) => call.connect([])],
    connecting: [CONNECTION_LIMIT, (call) => call.enter('lost')],
    lost: [CONNECTION_LIMIT, (call) => call.end(End.Hangup)],
  };

  /** Whether the signed-in member placed the call. */
  readonly isRequest: Flag;
  isClose = false;
  lastVideoCallClose?: { type: End; isActive: Flag; duration: number } = undefined;

  localStream?: CallStream = undefined;
  /** Whether the member wants to be seen, also before the camera is open. Women do by default. */
  isOpenCamera = createStores().selfStore.isWoman();
  isMuted = false;
  isFront = true;
  /** False once the phone has turned out to have no camera, or none that works. */
  hasCamera = true;

  remoteStream?: CallStream = undefined;
  /** Whether the other member's camera is on, as the other phone says. */
  isTargetShowCamera = false;
  /** How long ago the call was answered, in milliseconds. */
  durationTimestamp = 0;

  /** True once the other phone is ready for the WebRTC description and candidates, which wait until then. */
  private isExchangeReady = false;
  private sdp?: CallDescription;
  private candidateList: CallCandidate[] = [];

  private pc?: CallLine;
  private opening?: Promise<void>;
  private answeredAt = 0;
  private limit?: ReturnType<typeof setTimeout>;
  private ticker?: ReturnType<typeof setInterval>;
  private stopTone = () => {};
  private allowSleep = () => {};
  /** Where the call's state is stored: chosen now, as the call may end because the member signs out. */
  private readonly lastNote = persisted.call();
  private notedAt = 0;
  private readonly stopWatching = calls.onQuit(() => {
    // A call that rings isn't refused by a reload: it rings again at the next start.
    if (this.state !== 'ringing') this.hangUp();
  });

  /** `age`: how long the call has been ringing when this phone hears of it. */
  constructor(
    readonly userId: string,
    public state: State,
    readonly id: string = randomId(),
    age = 0,
  ) {
    this.isRequest = flagOf(state === 'calling');
    makeObservable<this, 'set'>(this, {
      state: observable,
      isClose: observable,
      lastVideoCallClose: observableRef,
      localStream: observableRef,
      isOpenCamera: observable,
      isMuted: observable,
      isFront: observable,
      hasCamera: observable,
      remoteStream: observableRef,
      isTargetShowCamera: observable,
      durationTimestamp: observable,
      status: computed,
      isRtcDisconnect: computed,
      isShowRemoteRTCView: computed,
      set: action,
    });
    if (state === 'ringing') this.stopTone = ringing();
    this.enter(state, age);
  }

  private set(fields: Partial<VideoSession>): void {
    Object.assign(this, fields);
  }

  get status(): Status {
    return statuses[this.state];
  }

  get isRtcDisconnect(): boolean {
    return this.state === 'lost';
  }

  get isShowRemoteRTCView(): boolean {
    return !this.isClose && this.remoteStream !== undefined && this.isTargetShowCamera;
  }

  isEqual(userId: string, sessionId: string): boolean {
    return this.userId === userId && this.id === sessionId;
  }

  private enter(state: State, spent = 0): void {
    clearTimeout(this.limit);
    this.set({ state });
    const [ms, then] = VideoSession.limits[state] ?? [];
    if (ms && then) this.limit = setTimeout(() => then(this), ms - spent);
    this.note(interrupted[this.status], Flag.no, TimeUtils.now() - spent);
  }

  private get duration(): number {
    return this.status === Status.Call ? Math.round(monotonicNow() - this.answeredAt) : 0;
  }

  /** Stores the state of the call, so that the chat can show it even if the app ends now. */
  private note(type: End, isActive: Flag, timestamp: number): void {
    const { userId: target, id: sessionId, isRequest, duration } = this;
    this.notedAt = monotonicNow();
    this.lastNote.trySet({ target, type, isActive, duration, isRequest, timestamp, sessionId });
  }

  // ── From ringing to talking ───────────────────────────────────────────────────────────────────────────────

  /** Resolves when the other phone rings, or has even answered; rejects when it couldn't be reached. */
  async call(): Promise<void> {
    const { selfStore, videoCallStore } = createStores();
    const user = selfStore.getUserBase();
    videoCallStore.showWindow(); // before the slow part: the member sees the call, and can cancel it
    try {
      this.join(await rtcSokcetEmit('call', this.userId, { sessionId: this.id, user }));
    } catch (failure) {
      if (this.pc) return;
      this.end(End.Error);
      throw failure;
    }
  }

  answer(): void {
    if (this.isClose || this.state !== 'ringing') return;
    this.stopTone();
    this.enter('answering');
    rtcSokcetEmit('accept', this.userId, { sessionId: this.id }).then(
      (servers) => this.connect(servers),
      () => {}, // without a response, the call connects after the time limit for `answering`
    );
  }

  private connect(servers: IceServer[]): void {
    if (this.isClose || (this.state !== 'calling' && this.state !== 'answering')) return;
    this.join(servers);
    this.stopTone();
    this.answeredAt = monotonicNow();
    this.ticker = setInterval(() => this.tick(), 1000);
    this.enter('connecting');
    this.tellIfMicrophoneFails();
  }

  /** If the microphone doesn't work, mutes the member and tells her why nobody hears her. */
  private async tellIfMicrophoneFails(): Promise<void> {
    await this.opening;
    const microphone = this.localStream?.microphone ?? 'missing';
    if (this.isClose || microphone === 'works') return;
    this.set({ isMuted: true });
    ui.toast(translate(microphone === 'blocked' ? 'unheardBlocked' : 'unheardNoMicrophone'));
  }

  private tick(): void {
    this.set({ durationTimestamp: monotonicNow() - this.answeredAt });
    if (monotonicNow() - this.notedAt >= NOTE_INTERVAL) this.note(End.Hangup, Flag.no, TimeUtils.now());
  }

  /** Opens the connection, the camera and the microphone. */
  private join(servers: IceServer[]): void {
    if (this.isClose || this.pc) return;
    if (this.state === 'calling') this.stopTone = calls.ring('ringback');
    this.allowSleep = calls.keepAwake();
    this.pc = calls.connect(servers, {
      onCandidate: (candidate) => this.sendWhenReady({ candidate }),
      onStream: (remoteStream) => this.set({ remoteStream }),
      onState: (state) => this.onConnection(state),
      ...(this.isRequest === Flag.yes && {
        onOfferDue: () => void this.pc?.offer().then((sdp) => this.sendWhenReady({ sdp }), ignore),
      }),
    });
    this.opening = this.loadLocalStream(this.pc);
    this.exchange({ ready: true });
    this.tellCamera();
  }

  private onConnection(line: CallLineState): void {
    if (this.isClose || this.status !== Status.Call) return;
    if (line === 'connected' || line === 'completed') this.enter('talking');
    else if ((line === 'disconnected' || line === 'failed') && this.state !== 'lost') this.enter('lost');
  }

  // ── Signals between the phones ────────────────────────────────────────────────────────────────────────────

  /** Handles a signal of the other phone about this call. */
  onSignal(event: string, data: Exchange, time: number): void {
    if (event === 'accept') this.connect([]);
    else if (event === 'exchange')
      this.onExchange(data).catch(ignore); // a connection that fails ends by its time limit
    else if (event === 'cancel' || event === 'decline' || event === 'hangup') {
      const type = event === 'cancel' ? End.Cancel : endings[this.status].other;
      this.end(type, { stays: GOODBYE_TIME, tells: false, time });
    }
  }

  private async onExchange({ sdp, candidate, ready, cameraOpenFlag }: Exchange): Promise<void> {
    this.isExchangeReady = true;
    // The called phone sends `ready` only after it has answered: its `accept` got lost.
    if (ready && this.state === 'calling') this.connect([]);
    const { pc } = this;
    if (this.status !== Status.Call || !pc) return;
    if (sdp) {
      await pc.hear(sdp);
      if (sdp.type !== 'offer') return;
      await this.opening; // without it, the WebRTC answer would lack camera and microphone
      if (!this.isClose) this.exchange({ sdp: await pc.answer() });
    } else if (candidate) await pc.addCandidate(candidate);
    else if (ready) this.sendKept();
    else if (cameraOpenFlag !== undefined) this.showCamera(Boolean(cameraOpenFlag));
  }

  private exchange(what: Exchange): void {
    if (!this.isClose) sendSignal('exchange', this.userId, { sessionId: this.id, ...what });
  }

  /** Sends a WebRTC description or candidate, or keeps it until the other phone is ready. */
  private sendWhenReady({ sdp, candidate }: Exchange): void {
    if (this.isExchangeReady) this.exchange(sdp ? { sdp } : { candidate });
    else if (sdp) this.sdp = sdp;
    else if (candidate) this.candidateList.push(candidate);
  }

  /** Sends the WebRTC data kept for the other phone: first the description, then the candidates. */
  private sendKept(): void {
    const { sdp, candidateList } = this;
    this.sdp = undefined;
    this.candidateList = [];
    if (sdp) this.exchange({ sdp });
    for (const candidate of candidateList) this.exchange({ candidate });
    this.tellCamera();
  }

  private readonly tellCamera = debounced<void>(() => this.exchange({ cameraOpenFlag: this.isOpenCamera }));
  private readonly showCamera = debounced((isTargetShowCamera: boolean) => this.set({ isTargetShowCamera }));

  // ── This phone's camera and microphone ────────────────────────────────────────────────────────────────────

  /** Opens camera and microphone. The call goes on with what works, if need be with neither. */
  private async loadLocalStream(line: CallLine): Promise<void> {
    const localStream = await calls.getLocalStream(this.isFront, this.localListeners).catch(() => undefined);
    if (this.isClose) return localStream?.release();
    if (!localStream?.hasCamera) {
      this.set({ hasCamera: false, isOpenCamera: false });
      this.tellCamera();
    }
    localStream?.setCamera(this.isOpenCamera);
    localStream?.setMicrophone(!this.isMuted);
    this.set({ localStream });
    line.send(localStream);
  }

  private readonly localListeners: LocalStreamListeners = {
    /** Tells the other phone at once that the camera went on or off: in the background, the app may stop. */
    onCamera: (isOpenCamera) => {
      this.set({ isOpenCamera });
      this.exchange({ cameraOpenFlag: isOpenCamera });
    },
    /** Tells the member that the microphone is lost. In an unanswered call, `connect` tells her later. */
    onMicrophoneLost: () => {
      if (this.status === Status.Call) this.tellIfMicrophoneFails();
    },
  };

  setCameraOpen(isOpenCamera: boolean): void {
    if (this.isClose || !this.hasCamera) return;
    this.localStream?.setCamera(isOpenCamera);
    this.set({ isOpenCamera });
    this.tellCamera();
  }

  async setMute(isMuted: boolean): Promise<void> {
    this.set({ isMuted });
    await this.localStream?.setMicrophone(!isMuted);
    if (!isMuted) this.tellIfMicrophoneFails();
  }

  switchCamera(): void {
    const { localStream, isFront } = this;
    if (!localStream) return;
    this.set({ isFront: !isFront });
    localStream.turn(!isFront).catch(() => this.set({ isFront }));
  }

  // ── The end of a call ─────────────────────────────────────────────────────────────────────────────────────

  /** The member declines the call, cancels it before it is answered, or ends it. */
  hangUp = () => void this.end(endings[this.status].own, { isActive: Flag.yes });

  /** Ends the call, for whatever reason. Returns how long the two have talked, in milliseconds. */
  end(
    type: End,
    { isActive = Flag.no, stays = 0, tells = true, time = TimeUtils.now() }: Ending = {},
  ): number {
    if (this.isClose) return 0;
    const { id: sessionId, userId, isRequest, status, duration } = this;
    if (tells) sendSignal(endings[status].signal, userId, { sessionId, duration, isRequest });

    clearTimeout(this.limit);
    clearInterval(this.ticker);
    this.stopTone();
    this.allowSleep();
    this.stopWatching();
    this.localStream?.release();
    this.pc?.close();
    this.set({ isClose: true, localStream: undefined, lastVideoCallClose: { type, isActive, duration } });

    this.note(type, isActive, time);
    eventConfig.emitVideoCallCloseEvent(userId, type, isActive, duration, isRequest, time, sessionId);
    createStores().videoCallStore.leave(this, stays);
    return duration;
  }
}

const ignore = () => {};
