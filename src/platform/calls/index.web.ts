import { openMedia } from './openMedia';
import { DeviceLine, DeviceStream } from './shared';
import { ring } from './tones.web';
import type { CallLineListeners, CallStream, Calls, IceServer } from './types';

/** With `ideal` values, a camera that can do less is used as well. */
const videoConstraints = (front: boolean): MediaTrackConstraints => ({
  width: { ideal: 1280 },
  height: { ideal: 720 },
  frameRate: { ideal: 30 },
  facingMode: front ? 'user' : 'environment',
});

const open = (media: MediaStreamConstraints) => navigator.mediaDevices.getUserMedia(media);

export class WebStream extends DeviceStream<MediaStream> {
  /** Sends the camera's track to the other side. */
  sender: RTCRtpSender | undefined;
  /**
   * Counts the requests to open or close the camera. Only the last one holds, however slowly a camera opens.
   */
  private cameraRequests = 0;

  constructor(
    media: MediaStream,
    private front = true,
    private readonly onCamera = (_films: boolean) => {},
    isMicrophoneBlocked?: boolean,
  ) {
    super(media, isMicrophoneBlocked);
    this.watch(this.camera);
  }

  private get camera(): MediaStreamTrack | undefined {
    return this.media.getVideoTracks()[0];
  }

  /** Ends the track: while it is only disabled, a browser leaves the camera's light on. */
  override setCamera(on: boolean): void {
    if (!on) this.closeCamera();
    else if (this.camera?.readyState === 'ended') this.film(this.front).catch(() => this.onCamera(false));
  }

  async turn(front: boolean): Promise<void> {
    try {
      await this.film(front);
    } catch (failure) {
      await this.film(this.front).catch(() => this.onCamera(false));
      throw failure;
    }
  }

  private async film(front: boolean): Promise<void> {
    const request = this.closeCamera(); // many phones open one camera at a time
    const isLatest = () => request === this.cameraRequests;
    const opened = await open({ video: videoConstraints(front) }).catch((failure) => {
      if (isLatest()) throw failure;
    });
    const [track] = opened?.getVideoTracks() ?? [];
    if (!track || !isLatest()) return track?.stop();
    this.front = front;
    for (const old of this.media.getVideoTracks()) this.media.removeTrack(old);
    this.media.addTrack(track);
    this.watch(track);
    await this.sender?.replaceTrack(track);
  }

  private closeCamera(): number {
    this.camera?.stop();
    return ++this.cameraRequests;
  }

  /** Reports a camera that ends by itself: it was unplugged, or the browser may no longer use it. */
  private watch(track: MediaStreamTrack | undefined): void {
    track?.addEventListener('ended', () => track === this.camera && this.onCamera(false));
  }

  override release(): void {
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
      if (!media || this.sound.srcObject === media) return; // audio and video are two tracks of one stream
      this.sound.srcObject = media;
      this.sound.play().catch(() => {});
      listeners.onStream(new WebStream(media));
    };
  }

  send(stream: CallStream | undefined): void {
    const media = stream instanceof WebStream ? stream.media : new MediaStream();
    for (const track of media.getTracks()) {
      const sender = this.connection.addTrack(track, media);
      if (track.kind === 'video') (stream as WebStream).sender = sender;
    }
    this.receiveBeside(media.getTracks());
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

  async getLocalStream(front, onCamera) {
    const { media, isBlocked } = await openMedia(open, videoConstraints(front));
    const tracks = media.flatMap((part) => part.getTracks());
    return new WebStream(new MediaStream(tracks), front, onCamera, isBlocked);
  },
  connect: (iceServers, listeners) => new WebLine(iceServers, listeners),
  ring,

  /** Browsers release the lock whenever the page is hidden: each return requests a new one. */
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
