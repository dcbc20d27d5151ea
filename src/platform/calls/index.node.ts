import type { CallDescription, CallLine, CallLineListeners, CallLineState, CallStream, Calls } from './types';

/** The state of a test's phone: its camera and microphone, the tones that it plays, its last connection. */
export const callDevice = {
  camera: false,
  microphone: false,
  front: true,
  tones: [] as string[],
  line: undefined as TestLine | undefined,
  /**
   * Set by tests: whether there is a camera, how the microphone is, and how many milliseconds both take to
   * open.
   */
  hasCamera: true,
  microphoneState: 'works' as CallStream['microphone'],
  opensIn: 0,
  /**
   * Tests call these functions to simulate that the phone itself closes or opens the camera, or loses the
   * microphone.
   */
  onCamera: (_films: boolean) => {},
  onMicrophoneLost: () => {},
};

const change = (fields: Partial<typeof callDevice>) => void Object.assign(callDevice, fields);

const stream = (): CallStream => ({
  hasCamera: callDevice.hasCamera,
  get microphone() {
    return callDevice.microphoneState;
  },
  setCamera: (camera) => change({ camera: camera && callDevice.hasCamera }),
  setMicrophone: async (microphone) => change({ microphone }),
  turn: async (front) => change({ front }),
  release: () => change({ camera: false, microphone: false }),
});

/** Connects as soon as offer and answer have been exchanged, and transmits nothing. */
class TestLine implements CallLine {
  state: CallLineState = 'new';
  private sends = false;

  constructor(private readonly listeners: CallLineListeners) {}

  send(own: CallStream | undefined): void {
    this.sends = own !== undefined;
    setTimeout(() => this.listeners.onOfferDue?.());
  }
  private async describe(type: CallDescription['type']): Promise<CallDescription> {
    setTimeout(() => this.listeners.onCandidate({ candidate: type }));
    return { type, sdp: this.sends ? 'sends' : 'silent' };
  }
  offer = () => this.describe('offer');
  async answer(): Promise<CallDescription> {
    this.change('connected');
    return this.describe('answer');
  }
  async hear({ type, sdp }: CallDescription): Promise<void> {
    if (sdp === 'sends') this.listeners.onStream(stream());
    if (type === 'answer') this.change('connected');
  }
  async addCandidate(): Promise<void> {}
  close(): void {
    this.state = 'closed';
  }

  /** Changes the state of the connection. Tests call this to simulate the network. */
  change(state: CallLineState): void {
    this.state = state;
    this.listeners.onState(state);
  }
}

export const calls: Calls = {
  available: true,
  async getLocalStream(front, listeners) {
    if (callDevice.opensIn) await new Promise((opened) => setTimeout(opened, callDevice.opensIn));
    change({ camera: callDevice.hasCamera, microphone: true, front, ...listeners });
    return stream();
  },
  connect(_servers, listeners) {
    callDevice.line = new TestLine(listeners);
    return callDevice.line;
  },
  ring(tone) {
    callDevice.tones.push(tone);
    return () => {
      callDevice.tones = callDevice.tones.filter((one) => one !== tone);
    };
  },
  keepAwake: () => () => {},
  onQuit: () => () => {},
};
