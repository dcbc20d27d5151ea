import type {
  CallCandidate,
  CallDescription,
  CallLine,
  CallLineListeners,
  CallLineState,
  CallStream,
} from './types';

/** The parts of WebRTC's streams and connections that browsers and the phones' library have in common. */
interface Media {
  getTracks(): { kind: string; enabled: boolean; stop(): void }[];
  getAudioTracks(): { enabled: boolean; readyState: string }[];
  getVideoTracks(): { enabled: boolean }[];
}
interface Connection {
  readonly iceConnectionState: CallLineState;
  readonly localDescription: { type: string | null; sdp: string } | null;
  createOffer(): Promise<unknown>;
  createAnswer(): Promise<unknown>;
  setLocalDescription(description: unknown): Promise<void>;
  setRemoteDescription(description: CallDescription): Promise<void>;
  addIceCandidate(candidate: CallCandidate): Promise<void>;
  addTransceiver(kind: 'audio' | 'video', how: { direction: 'recvonly' }): unknown;
}

export abstract class DeviceStream<Kind extends Media> implements CallStream {
  constructor(
    readonly media: Kind,
    protected isMicrophoneBlocked = false,
  ) {}

  get microphone(): CallStream['microphone'] {
    if (this.media.getAudioTracks().some(({ readyState }) => readyState === 'live')) return 'works';
    return this.isMicrophoneBlocked ? 'blocked' : 'missing';
  }

  get hasCamera(): boolean {
    return this.media.getVideoTracks().length > 0;
  }

  setCamera(on: boolean): void {
    for (const track of this.media.getVideoTracks()) track.enabled = on;
  }

  async setMicrophone(on: boolean): Promise<void> {
    for (const track of this.media.getAudioTracks()) track.enabled = on;
  }

  abstract turn(front: boolean): Promise<void>;

  release(): void {
    for (const track of this.media.getTracks()) track.stop();
  }
}

export abstract class DeviceLine<Kind extends Connection> implements CallLine {
  private described = () => {};
  private readonly description = new Promise<void>((resolve) => {
    this.described = resolve;
  });

  constructor(
    protected readonly connection: Kind,
    protected readonly listeners: CallLineListeners,
  ) {}

  get state(): CallLineState {
    return this.connection.iceConnectionState;
  }

  abstract send(stream: CallStream | undefined): void;
  abstract close(): void;

  /**
   * Adds audio and video to the offer as receive-only, unless this side sends them. The other side can only
   * send what the offer contains.
   */
  protected offerToReceive(sent: { kind: string }[]): void {
    if (!this.listeners.onOfferDue) return;
    for (const kind of ['audio', 'video'] as const)
      if (!sent.some((track) => track.kind === kind))
        this.connection.addTransceiver(kind, { direction: 'recvonly' });
  }

  offer = async () => this.own(await this.connection.createOffer());
  answer = async () => this.own(await this.connection.createAnswer());

  private async own(description: unknown): Promise<CallDescription> {
    await this.connection.setLocalDescription(description);
    const { type, sdp } = this.connection.localDescription!;
    return { type, sdp } as CallDescription;
  }

  async hear(description: CallDescription): Promise<void> {
    await this.connection.setRemoteDescription(description);
    this.described();
  }

  async addCandidate(candidate: CallCandidate): Promise<void> {
    await this.description;
    await this.connection.addIceCandidate(candidate);
  }
}
