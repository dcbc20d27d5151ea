/** The own camera and microphone, or what the other member sends. */
export interface CallStream {
  /** A phone may have no camera, or none that works: sound is enough for a call. */
  readonly hasCamera: boolean;
  /** Without one that may be used, the other side hears nothing. */
  readonly microphone: 'works' | 'blocked' | 'missing';
  /** Off means that the camera itself is closed: its light goes out. */
  setCamera(on: boolean): void;
  setMicrophone(on: boolean): void;
  /** Takes its pictures from the other camera from now on. Rejects when there is none. */
  turn(front: boolean): Promise<void>;
  release(): void;
}

export interface CallDescription {
  type: 'offer' | 'answer';
  sdp: string;
}

/** A way on which the other device can be reached. */
export interface CallCandidate {
  candidate?: string;
  sdpMid?: string | null;
  sdpMLineIndex?: number | null;
  usernameFragment?: string | null;
}

/** A server that helps two devices to find each other, with what it wants to know of those who ask. */
export interface IceServer {
  urls: string | string[];
  username?: string;
  credential?: string;
}

export type CallLineState =
  'new' | 'checking' | 'connected' | 'completed' | 'disconnected' | 'failed' | 'closed';

export interface CallLineListeners {
  /** Null when there are no more. */
  onCandidate(candidate: CallCandidate | null): void;
  onStream(stream: CallStream): void;
  onState(state: CallLineState): void;
  /** What is to be sent has changed, so the other side needs a new offer. Only who called makes one. */
  onOfferDue?(): void;
}

/** The direct connection between two devices. */
export interface CallLine {
  readonly state: CallLineState;
  /** Without a stream, the line still receives. */
  send(stream: CallStream | undefined): void;
  offer(): Promise<CallDescription>;
  answer(): Promise<CallDescription>;
  hear(description: CallDescription): Promise<void>;
  /** May come before the description that it belongs to. */
  addCandidate(candidate: CallCandidate): Promise<void>;
  close(): void;
}

/** What the member hears: somebody calls, or the other phone rings. */
export type CallTone = 'ringtone' | 'ringback';

export interface Calls {
  /** False where the app can't carry calls; then nothing else here may be used. */
  readonly available: boolean;
  /**
   * What the device has: without a camera the sound alone, without a microphone the pictures. `onCamera` hears when the
   * device closes the camera by itself, and when it opens it again.
   */
  getLocalStream(front: boolean, onCamera: (films: boolean) => void): Promise<CallStream>;
  connect(iceServers: IceServer[], listeners: CallLineListeners): CallLine;
  /** Sounds until the answered function is called. */
  ring(tone: CallTone): () => void;
  /** The screen stays on until the answered function is called. */
  keepAwake(): () => void;
  /** Calls `leave` when the member closes the app's page, until the answered function is called. */
  onQuit(leave: () => void): () => void;
}
