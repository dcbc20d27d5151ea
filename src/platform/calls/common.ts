import type { CallDescription, CallLineState } from './types';

interface Track {
  enabled: boolean;
}
interface Media {
  getVideoTracks(): Track[];
  getAudioTracks(): Track[];
}

const switchAll = (tracks: Track[], on: boolean) => {
  for (const track of tracks) track.enabled = on;
};

/** What streams of phones and of browsers have in common. */
export abstract class CommonStream<Own extends Media> {
  constructor(readonly media: Own) {}

  get hasCamera(): boolean {
    return this.media.getVideoTracks().length > 0;
  }

  /** Off means on phones that the camera itself is closed: its light goes out. */
  setCamera = (on: boolean): void => switchAll(this.media.getVideoTracks(), on);
  setMicrophone = (on: boolean): void => switchAll(this.media.getAudioTracks(), on);
}

interface Connection {
  readonly iceConnectionState: CallLineState;
  readonly localDescription: { type: string | null; sdp: string } | null;
  createOffer(): Promise<object>;
  createAnswer(): Promise<object>;
  setLocalDescription(description: CallDescription): Promise<void>;
  setRemoteDescription(description: CallDescription): Promise<void>;
  addIceCandidate(candidate: object): Promise<void>;
  addTransceiver(kind: 'audio' | 'video', options: { direction: 'recvonly' }): unknown;
}

/** The same for lines. */
export abstract class CommonLine<Own extends Connection> {
  private described = () => {};
  private readonly description = new Promise<void>((resolve) => {
    this.described = resolve;
  });

  constructor(protected readonly connection: Own) {}

  get state(): CallLineState {
    return this.connection.iceConnectionState;
  }

  /** An offer also names what is only received. The answer then has a place for it already. */
  protected receiveBeside(sent: { kind: string }[]): void {
    for (const kind of ['audio', 'video'] as const)
      if (!sent.some((track) => track.kind === kind))
        this.connection.addTransceiver(kind, { direction: 'recvonly' });
  }

  offer = async (): Promise<CallDescription> => this.own(await this.connection.createOffer());
  answer = async (): Promise<CallDescription> => this.own(await this.connection.createAnswer());

  private async own(description: object): Promise<CallDescription> {
    await this.connection.setLocalDescription(description as CallDescription);
    const { type, sdp } = this.connection.localDescription!;
    return { type, sdp } as CallDescription;
  }

  async hear(description: CallDescription): Promise<void> {
    await this.connection.setRemoteDescription(description);
    this.described();
  }

  async addCandidate(candidate: object): Promise<void> {
    await this.description;
    await this.connection.addIceCandidate(candidate);
  }
}
