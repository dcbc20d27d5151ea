import { isRefusal, openMedia } from './openMedia';
import { DeviceLine, DeviceStream } from './shared';
import { ring } from './tones.web';
import type { CallLineListeners, CallStream, Calls, IceServer, LocalStreamListeners } from './types';

/** With `ideal` values, a camera that can do less is used as well. */
const videoConstraints = (front: boolean): MediaTrackConstraints => ({
  width: { ideal: 1280 },
  height: { ideal: 720 },
  frameRate: { ideal: 30 },
  facingMode: front ? 'user' : 'environment',
});

const open = (media: MediaStreamConstraints) => navigator.mediaDevices.getUserMedia(media);

export class WebStream extends DeviceStream<MediaStream> {
  readonly senders: RTCRtpSender[] = [];
  /**
   * Counts the requests to open or close the camera. Only the last one matters, however slowly a camera
   * opens.
   */
  private cameraRequests = 0;
  private isReleased = false;

  /** Only the member's own stream has `listeners`. */
  constructor(
    media: MediaStream,
    private front = true,
    private readonly listeners?: LocalStreamListeners,
    isMicrophoneBlocked?: boolean,
  ) {
    super(media, isMicrophoneBlocked);
    for (const track of media.getTracks()) this.watch(track);
  }

  private get camera(): MediaStreamTrack | undefined {
    return this.media.getVideoTracks()[0];
  }

  /** Ends the track: while it is only disabled, a browser leaves the camera's light on. */
  override setCamera(on: boolean): void {
    if (!on) this.closeCamera();
    else if (this.camera?.readyState === 'ended')
      this.film(this.front).catch(() => this.listeners?.onCamera(false));
  }

  async turn(front: boolean): Promise<void> {
    try {
      await this.film(front);
    } catch (failure) {
      await this.film(this.front).catch(() => this.listeners?.onCamera(false));
      throw failure;
    }
  }

  private async film(front: boolean): Promise<void> {
    const request = this.closeCamera(); // many phones can open only one camera at a time
    const isLatest = () => request === this.cameraRequests;
    const opened = await open({ video: videoConstraints(front) }).catch((failure) => {
      if (isLatest()) throw failure;
    });
    const [track] = opened?.getVideoTracks() ?? [];
    if (!track || !isLatest()) return track?.stop();
    this.front = front;
    await this.replace(this.camera, track);
  }

  private closeCamera(): number {
    this.camera?.stop();
    return ++this.cameraRequests;
  }

  override async setMicrophone(on: boolean): Promise<void> {
    super.setMicrophone(on);
    if (on) await this.replaceLostMicrophone();
  }

  /** When a headset was unplugged, the call goes on with another microphone. */
  private async replaceLostMicrophone(): Promise<void> {
    const [lost] = this.media.getAudioTracks();
    if (lost?.readyState !== 'ended') return;
    try {
      const [track] = (await open({ audio: true })).getAudioTracks();
      if (this.isReleased || !this.media.getTracks().includes(lost)) return track.stop();
      track.enabled = lost.enabled;
      await this.replace(lost, track);
    } catch (failure) {
      this.isMicrophoneBlocked = isRefusal(failure);
    }
  }

  private async replace(old: MediaStreamTrack | undefined, track: MediaStreamTrack): Promise<void> {
    const sender = this.senders.find((one) => one.track === old);
    if (old) this.media.removeTrack(old);
    this.media.addTrack(track);
    this.watch(track);
    await sender?.replaceTrack(track);
  }

  /** Reports a camera or microphone that was unplugged, or that the browser may no longer use. */
  private watch(track: MediaStreamTrack): void {
    const { listeners } = this;
    if (!listeners) return;
    track.onended = async () => {
      if (!this.media.getTracks().includes(track)) return;
      if (track.kind === 'video') return listeners.onCamera(false);
      await this.replaceLostMicrophone();
      listeners.onMicrophoneLost();
    };
  }

  override release(): void {
    this.isReleased = true;
    this.closeCamera();
    super.release();
  }
}

class WebLine extends DeviceLine<RTCPeerConnection> {
  /** Plays the other member's sound, whether or not his picture is rendered. */
  private readonly sound = new Audio();

  constructor(iceServers: IceServer[], listeners: CallLineListeners) {
    super(new RTCPeerConnection({ iceServers }), listeners);
    const { connection } = this;
    connection.onicecandidate = ({ candidate }) => listeners.onCandidate(candidate?.toJSON() ?? null);
    connection.onnegotiationneeded = listeners.onOfferDue ?? null;
    connection.oniceconnectionstatechange = () => listeners.onState(connection.iceConnectionState);
    connection.ontrack = ({ streams: [media] }) => {
      // Audio and video each cause an event, but belong to the same stream: the second event is ignored.
      if (!media || this.sound.srcObject === media) return;
      this.sound.srcObject = media;
      this.sound.play().catch(() => {});
      listeners.onStream(new WebStream(media));
    };
  }

  send(stream: CallStream | undefined): void {
    const media = stream instanceof WebStream ? stream.media : new MediaStream();
    for (const track of media.getTracks())
      (stream as WebStream).senders.push(this.connection.addTrack(track, media));
    this.offerToReceive(media.getTracks());
  }

  close(): void {
    this.sound.srcObject = null;
    this.connection.ontrack = null;
    this.connection.onicecandidate = null;
    this.connection.onnegotiationneeded = null;
    this.connection.oniceconnectionstatechange = null;
    this.connection.close();
  }
}

export const calls: Calls = {
  // Without HTTPS, a page has no `mediaDevices`.
  available: 'RTCPeerConnection' in globalThis && Boolean(navigator.mediaDevices),

  async getLocalStream(front, listeners) {
    const { media, isBlocked } = await openMedia(open, videoConstraints(front));
    const tracks = media.flatMap((part) => part.getTracks());
    return new WebStream(new MediaStream(tracks), front, listeners, isBlocked);
  },
  connect: (iceServers, listeners) => new WebLine(iceServers, listeners),
  ring,

  /** Browsers end a wake lock when the page is hidden, so each return to the page requests a new one. */
  keepAwake() {
    let lock: Promise<WakeLockSentinel | undefined> | undefined;
    const hold = () => {
      if (!document.hidden) lock = navigator.wakeLock?.request('screen').catch(() => undefined);
    };
    hold();
    document.addEventListener('visibilitychange', hold);
    return () => {
      document.removeEventListener('visibilitychange', hold);
      void lock?.then((held) => held?.release());
    };
  },

  onQuit(leave) {
    addEventListener('pagehide', leave);
    return () => removeEventListener('pagehide', leave);
  },
};
