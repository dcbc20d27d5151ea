/** The member's own camera and microphone, or what the other member sends. */
export interface CallStream {
  /** A phone may have no camera, or none that works: sound is enough for a call. */
  readonly hasCamera: boolean;
  /** The other member of the call hears something only if the microphone "works". */
  readonly microphone: 'works' | 'blocked' | 'missing';
  /** Off means that the camera itself is closed: its light goes out. */
  setCamera(on: boolean): void;
  /** Resolves when `microphone` is up to date: a microphone that was unplugged may be back. */
  setMicrophone(on: boolean): Promise<void>;
  /** Switches to the front or the back camera. Rejects when there is none. */
  turn(front: boolean): Promise<void>;
  release(): void;
}

export interface CallDescription {
  type: 'offer' | 'answer';
  sdp: string;
}

/** An ICE candidate: an address at which the other device may be reached. */
export interface CallCandidate {
  candidate?: string;
  sdpMid?: string | null;
  sdpMLineIndex?: number | null;
  usernameFragment?: string | null;
}

/** A STUN or TURN server, through which two devices find each other, with its login. */
export interface IceServer {
  urls: string | string[];
  username?: string;
  credential?: string;
}

export type CallLineState =
  'new' | 'checking' | 'connected' | 'completed' | 'disconnected' | 'failed' | 'closed';

export interface CallLineListeners {
  /** Called with `null` after the last candidate. */
  onCandidate(candidate: CallCandidate | null): void;
  onStream(stream: CallStream): void;
  onState(state: CallLineState): void;
  /**
   * Called when the sent tracks have changed, so that the other side needs a new offer. Only the member who
   * started the call makes offers: the other one leaves this callback out.
   */
  onOfferDue?(): void;
}

export interface LocalStreamListeners {
  /** Called when the device has closed the camera by itself, or opened it again. */
  onCamera(films: boolean): void;
  /**
   * Called when the microphone was lost. The stream's `microphone` says whether another one has replaced it.
   */
  onMicrophoneLost(): void;
}

/** The direct connection between two devices. */
export interface CallLine {
  readonly state: CallLineState;
  /** Sends a stream. Without one, the connection only receives. */
  send(stream: CallStream | undefined): void;
  offer(): Promise<CallDescription>;
  answer(): Promise<CallDescription>;
  hear(description: CallDescription): Promise<void>;
  /** May be called before the description that the candidate belongs to has arrived. */
  addCandidate(candidate: CallCandidate): Promise<void>;
  close(): void;
}

/** "ringtone": the member is called. "ringback": he calls, and the other phone rings. */
export type CallTone = 'ringtone' | 'ringback';

export interface Calls {
  /** False if this device can't make calls. Then none of the functions below may be called. */
  readonly available: boolean;
  /** Opens the camera and the microphone. If only one of them works, the stream contains that one. */
  getLocalStream(front: boolean, listeners: LocalStreamListeners): Promise<CallStream>;
  connect(iceServers: IceServer[], listeners: CallLineListeners): CallLine;
  /** Plays a tone until the returned function is called. */
  ring(tone: CallTone): () => void;
  /** Keeps the screen on until the returned function is called. */
  keepAwake(): () => void;
  /** Calls `leave` when the member closes the app's page, until the returned function is called. */
  onQuit(leave: () => void): () => void;
}
