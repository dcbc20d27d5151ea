import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import { config } from '../../core/config';
import { Flag, flagOf } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { kept } from '../../core/kept';
import { monotonicNow } from '../../core/monotonicNow';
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
} from '../../platform/calls/types';
import { randomId } from '../../platform/digest';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { ringing } from './ringing';
import { type Exchange, rtcSokcetEmit, tell } from './signals';

type State = 'calling' | 'ringing' | 'answering' | 'connecting' | 'talking' | 'lost';

/** How a state looks to the member. */
const statuses: Record<State, Status> = {
  calling: Status.Request,
  ringing: Status.Response,
  answering: Status.Response,
  connecting: Status.Call,
  talking: Status.Call,
  lost: Status.Call,
};

/** What it is called when this member ends the call, and when the other does; and what the other phone is told. */
const endings: Record<Status, { own: End; heard: End; said: string }> = {
  [Status.Request]: { own: End.Cancel, heard: End.Decline, said: 'cancel' },
  [Status.Response]: { own: End.Decline, heard: End.Cancel, said: 'decline' },
  [Status.Call]: { own: End.Hangup, heard: End.Hangup, said: 'hangup' },
};

/** How it stands in the chat when the app ended with it: nobody was left to say more. */
const cutShort: Record<Status, End> = {
  [Status.Request]: End.Cancel,
  [Status.Response]: End.Timeout,
  [Status.Call]: End.Hangup,
};
/** How often a call that goes on is written down. */
const NOTE = 5000;

/** How long the window still tells how a call ended that the member didn't end. */
const GOODBYE = 3000;
/** How long a connection may take to begin, and to come back. */
const PATIENCE = 10_000;
/** Of quick changes of a camera, only the last is told and shown. */
const REST = 500;

interface Ending {
  isActive?: Flag;
  /** How long the window stays, in milliseconds. */
  stays?: number;
  /** False when it is the other phone that has ended it. */
  tells?: boolean;
  time?: number;
}

/** Calls `act` with the last value when no other has followed for a while. */
function settled<Value>(act: (value: Value) => void): (value: Value) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (value) => {
    clearTimeout(timer);
    timer = setTimeout(() => act(value), REST);
  };
}

/** One call between the signed-in member and another, from the first ring until one `end` for whatever reason. */
export class VideoSession {
  /** What becomes of a state that waits in vain. Whoever vanishes, the other member is free again. */
  private static readonly limits: Partial<Record<State, [ms: number, then: (call: VideoSession) => void]>> = {
    calling: [
      config.videoCallOvertime,
      // One that never got through was not left unanswered. The chat tells why.
      (call) => (call.pc ? call.end(End.Timeout, { stays: GOODBYE }) : call.end(End.Cancel)),
    ],
    // The caller gives up a little earlier, and says so.
    ringing: [config.videoCallOvertime + 3000, (call) => call.end(End.Timeout)],
    // The answer may have arrived all the same. The servers that the caller was given are enough for both.
    answering: [5000, (call) => call.connect([])],
    connecting: [PATIENCE, (call) => call.enter('lost')],
    lost: [PATIENCE, (call) => call.end(End.Hangup)],
  };

  /** Whether the signed-in member placed the call. */
  readonly isRequest: Flag;
  isClose = false;
  lastVideoCallClose?: { type: End; isActive: Flag; duration: number } = undefined;

  localStream?: CallStream = undefined;
  /** What the member wants; it holds from the first picture and tone on. Women are seen from the start. */
  isOpenCamera = createStores().selfStore.isWoman();
  isMuted = false;
  isFront = true;
  /** False once the phone has shown that it has none, or none that works. */
  hasCamera = true;

  remoteStream?: CallStream = undefined;
  /** What the other side says of its camera. */
  isTargetShowCamera = false;
  /** How long ago the call was answered, in milliseconds. */
  durationTimestamp = 0;

  /** True once the other phone can take what is kept back for it. */
  private isExchangeReady = false;
  private sdp?: CallDescription;
  private candidateList: CallCandidate[] = [];

  private pc?: CallLine;
  private opening?: Promise<void>;
  private answeredAt = 0;
  private limit?: ReturnType<typeof setTimeout>;
  private ticker?: ReturnType<typeof setInterval>;
  private silence = () => {};
  private letSleep = () => {};
  /** The member's own: a call may end because she is signed out. */
  private readonly lastNote = kept.call();
  private notedAt = 0;
  private readonly stopWatching = calls.onQuit(() => this.hangUp());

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
    if (state === 'ringing') this.silence = ringing();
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
    this.note(cutShort[this.status], Flag.no, TimeUtils.now());
  }

  private get duration(): number {
    return this.status === Status.Call ? Math.round(monotonicNow() - this.answeredAt) : 0;
  }

  /** The phone may end the app at any time, also before the chat has the call. */
  private note(type: End, isActive: Flag, timestamp: number): void {
    const { userId: target, id: sessionId, isRequest, duration } = this;
    this.notedAt = monotonicNow();
    this.lastNote.note({ target, type, isActive, duration, isRequest, timestamp, sessionId });
  }

  // ── From ringing to talking ───────────────────────────────────────────────────────────────────────────────

  /** Resolves when the other phone rings, or has even answered; rejects when it couldn't be reached. */
  async call(): Promise<void> {
    const { selfStore, videoCallStore } = createStores();
    const user = selfStore.getUserBase();
    videoCallStore.showWindow(); // a slow line takes its time: the member sees that it calls, and can withdraw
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
    this.silence();
    this.enter('answering');
    rtcSokcetEmit('accept', this.userId, { sessionId: this.id }).then(
      (servers) => this.connect(servers),
      () => {}, // its time limit goes on without the service's word
    );
  }

  private connect(servers: IceServer[]): void {
    if (this.isClose || (this.state !== 'calling' && this.state !== 'answering')) return;
    this.join(servers);
    this.silence();
    this.answeredAt = monotonicNow();
    this.ticker = setInterval(() => this.tick(), 1000);
    this.enter('connecting');
    this.tellIfUnheard();
  }

  /** Without a microphone the member is muted, whatever she presses, and reads why. */
  private async tellIfUnheard(): Promise<void> {
    await this.opening;
    const microphone = this.localStream?.microphone ?? 'missing';
    if (this.isClose || microphone === 'works') return;
    this.set({ isMuted: true });
    ui.toast(translate(microphone === 'blocked' ? 'unheardBlocked' : 'unheardNoMicrophone'));
  }

  private tick(): void {
    this.set({ durationTimestamp: monotonicNow() - this.answeredAt });
    if (monotonicNow() - this.notedAt >= NOTE) this.note(End.Hangup, Flag.no, TimeUtils.now());
  }

  /** Opens the window, the line, and the own camera and microphone. */
  private join(servers: IceServer[]): void {
    if (this.isClose || this.pc) return;
    if (this.state === 'calling') this.silence = calls.ring('ringback');
    this.letSleep = calls.keepAwake();
    this.pc = calls.connect(servers, {
      onCandidate: (candidate) => this.offer({ candidate }),
      onStream: (remoteStream) => this.set({ remoteStream }),
      onState: (state) => this.onConnection(state),
      ...(this.isRequest === Flag.yes && {
        onOfferDue: () => void this.pc?.offer().then((sdp) => this.offer({ sdp }), ignore),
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

  // ── What the phones tell each other ───────────────────────────────────────────────────────────────────────

  /** What the other phone says of this call. */
  hear(event: string, data: Exchange, time: number): void {
    if (event === 'accept') this.connect([]);
    else if (event === 'exchange')
      this.onExchange(data).catch(ignore); // a line that fails has its limit
    else if (event === 'cancel' || event === 'decline' || event === 'hangup') {
      const type = event === 'cancel' ? End.Cancel : endings[this.status].heard;
      this.end(type, { stays: GOODBYE, tells: false, time });
    }
  }

  private async onExchange({ sdp, candidate, ready, cameraOpenFlag }: Exchange): Promise<void> {
    this.isExchangeReady = true;
    // Only who has answered is ready: the answer itself was lost on its way.
    if (ready && this.state === 'calling') this.connect([]);
    const { pc } = this;
    if (this.status !== Status.Call || !pc) return;
    if (sdp) {
      await pc.hear(sdp);
      if (sdp.type !== 'offer') return;
      await this.opening; // an answer without the own pictures would keep them out of the call
      if (!this.isClose) this.exchange({ sdp: await pc.answer() });
    } else if (candidate) await pc.addCandidate(candidate);
    else if (ready) this.handOver();
    else if (cameraOpenFlag !== undefined) this.showCamera(Boolean(cameraOpenFlag));
  }

  private exchange(what: Exchange): void {
    if (!this.isClose) tell('exchange', this.userId, { sessionId: this.id, ...what });
  }

  /** Kept back until the other phone is ready for it. */
  private offer({ sdp, candidate }: Exchange): void {
    if (this.isExchangeReady) this.exchange(sdp ? { sdp } : { candidate });
    else if (sdp) this.sdp = sdp;
    else if (candidate) this.candidateList.push(candidate);
  }

  /** First who I am, then how to reach me. */
  private handOver(): void {
    const { sdp, candidateList } = this;
    this.sdp = undefined;
    this.candidateList = [];
    if (sdp) this.exchange({ sdp });
    for (const candidate of candidateList) this.exchange({ candidate });
    this.tellCamera();
  }

  private readonly tellCamera = settled<void>(() => this.exchange({ cameraOpenFlag: this.isOpenCamera }));
  private readonly showCamera = settled((isTargetShowCamera: boolean) => this.set({ isTargetShowCamera }));

  // ── The own camera and microphone ─────────────────────────────────────────────────────────────────────────

  /** A call goes on with what the phone has, if need be with nothing. */
  private async loadLocalStream(line: CallLine): Promise<void> {
    const localStream = await calls.getLocalStream(this.isFront, this.onCamera).catch(() => undefined);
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

  /** The phone's own doing. The other side hears at once: a phone may stand still as soon as the app is covered. */
  private readonly onCamera = (isOpenCamera: boolean): void => {
    this.set({ isOpenCamera });
    this.exchange({ cameraOpenFlag: isOpenCamera });
  };

  setCameraOpen(isOpenCamera: boolean): void {
    if (this.isClose || !this.hasCamera) return;
    this.localStream?.setCamera(isOpenCamera);
    this.set({ isOpenCamera });
    this.tellCamera();
  }

  setMute(isMuted: boolean): void {
    this.localStream?.setMicrophone(!isMuted);
    this.set({ isMuted });
    if (!isMuted) this.tellIfUnheard();
  }

  switchCamera(): void {
    const { localStream, isFront } = this;
    if (!localStream) return;
    this.set({ isFront: !isFront });
    localStream.turn(!isFront).catch(() => this.set({ isFront }));
  }

  // ── The end ───────────────────────────────────────────────────────────────────────────────────────────────

  /** The member refuses, withdraws or hangs up. */
  hangUp = () => void this.end(endings[this.status].own, { isActive: Flag.yes });

  /** Whatever ends a call ends it here. Tells how long the two have talked, in milliseconds. */
  end(
    type: End,
    { isActive = Flag.no, stays = 0, tells = true, time = TimeUtils.now() }: Ending = {},
  ): number {
    if (this.isClose) return 0;
    const { id: sessionId, userId, isRequest, status, duration } = this;
    if (tells) tell(endings[status].said, userId, { sessionId, duration, isRequest });

    clearTimeout(this.limit);
    clearInterval(this.ticker);
    this.silence();
    this.letSleep();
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
