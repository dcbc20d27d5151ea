import { randomUUID } from 'node:crypto';
import type { Consents } from './consents';

type Tell = (event: string, payload: object) => void;
type Kind = 'audio' | 'video';

/** Without codecs: nothing is encoded here. */
const rtpParameters = {
  codecs: [],
  headerExtensions: [],
  rtcp: { cname: '', reducedSize: true },
  encodings: [],
  transactionId: '',
};

const trackOf = (kind: Kind, pcId: number, remote: boolean) => ({
  id: randomUUID(),
  kind,
  remote,
  peerConnectionId: pcId,
  enabled: true,
  readyState: 'live',
  constraints: {},
  settings: {},
});
type Track = ReturnType<typeof trackOf>;

/** Every line of every phone here, by its description: whoever hears of another one reaches it. */
const air = new Map<string, Line>();

/** One end of a call. What the two send to each other is left to the imagination. */
class Line {
  readonly key = randomUUID();
  readonly sent = new Map<Kind, string | undefined>();
  private readonly transceivers: { kind: Kind; id: string; isHeard: boolean }[] = [];
  private other?: Line;

  constructor(
    private readonly pcId: number,
    private readonly tell: Tell,
  ) {
    air.set(this.key, this);
  }

  private say(event: string, details: object): void {
    this.tell(`peerConnection${event}`, { pcId: this.pcId, ...details });
  }

  add(kind: Kind, stream?: string, track?: Track) {
    const id = randomUUID();
    this.transceivers.push({ kind, id, isHeard: false });
    if (stream) this.sent.set(kind, stream);
    setTimeout(() => this.say('OnRenegotiationNeeded', {}));
    return { ...this.told(kind, id, track), sender: { id } };
  }

  private told(kind: Kind, id: string, track?: Track) {
    const { pcId } = this;
    const end = { id, peerConnectionId: pcId, rtpParameters };
    return {
      transceiverOrder: this.transceivers.length,
      transceiver: {
        peerConnectionId: pcId,
        isStopped: false,
        direction: 'sendrecv',
        currentDirection: null,
        mid: kind,
        sender: { ...end, track },
        receiver: { ...end, track: trackOf(kind, pcId, true) },
      },
    };
  }

  describe = (type: string) => ({
    sdpInfo: { type, sdp: this.key },
    newTransceivers: [],
    transceiversInfo: [],
  });

  keep({ type, sdp }: { type: string; sdp: string }) {
    const candidate = { candidate: `candidate:${this.key}`, sdpMid: 'audio', sdpMLineIndex: 0 };
    setTimeout(() => this.say('GotICECandidate', { candidate, sdp: { type, sdp } }));
    return this.describe(type);
  }

  hear({ type, sdp }: { type: string; sdp: string }) {
    const other = air.get(sdp);
    if (!other) throw new Error(`No line is described by ${sdp}`);
    this.other = other;
    const fresh: object[] = [];
    for (const [kind, stream] of other.sent) {
      let way = this.transceivers.find((one) => one.kind === kind && !one.isHeard);
      if (!way) {
        way = { kind, id: randomUUID(), isHeard: false };
        this.transceivers.push(way);
        fresh.push(this.told(kind, way.id));
      }
      way.isHeard = true;
      this.say('OnTrack', {
        receiver: { id: way.id },
        transceiver: { mid: kind, direction: 'sendrecv', currentDirection: 'sendrecv' },
        streams: [{ streamId: stream, streamReactTag: stream }],
      });
    }
    if (other.other === this) for (const end of [this, other]) setTimeout(() => end.change('connected'));
    return { sdpInfo: { type, sdp }, newTransceivers: fresh, transceiversInfo: [] };
  }

  private change(iceConnectionState: string): void {
    this.say('IceConnectionChanged', { iceConnectionState });
  }

  close(): void {
    air.delete(this.key);
    this.say('SignalingStateChanged', { signalingState: 'closed' });
    const { other } = this;
    if (other && air.has(other.key)) setTimeout(() => other.change('disconnected'));
  }
}

/** The phone's side of video calls. */
export function webRtc(consents: Consents, tell: Tell) {
  const lines = new Map<number, Line>();
  const tracks = new Map<string, Track>();
  const line = (id: number) => lines.get(id)!;
  return {
    requestPermission: async (name: 'camera' | 'microphone') => consents.ask(name),
    getUserMedia(wanted: Record<Kind, unknown>, done: (id: string, tracks: Track[]) => void) {
      const opened = (['audio', 'video'] as const)
        .filter((kind) => wanted[kind])
        .map((kind) => trackOf(kind, -1, false));
      for (const track of opened) tracks.set(track.id, track);
      done(randomUUID(), opened);
    },
    mediaStreamCreate() {},
    mediaStreamAddTrack() {},
    mediaStreamRemoveTrack() {},
    mediaStreamRelease() {},
    mediaStreamTrackSetEnabled() {},
    mediaStreamTrackRelease: (id: string) => void tracks.delete(id),
    mediaStreamTrackApplyConstraints: async (_id: string, constraints: object) => constraints,

    peerConnectionInit: (_servers: object, id: number) => lines.set(id, new Line(id, tell)).has(id),
    peerConnectionAddTrack(id: number, track: string, { streamIds }: { streamIds: string[] }) {
      const own = tracks.get(track)!;
      return line(id).add(own.kind, streamIds[0], own);
    },
    peerConnectionAddTransceiver: (id: number, { type }: { type: Kind }) => line(id).add(type),
    peerConnectionCreateOffer: async (id: number) => line(id).describe('offer'),
    peerConnectionCreateAnswer: async (id: number) => line(id).describe('answer'),
    peerConnectionSetLocalDescription: async (id: number, own: { type: string; sdp: string }) =>
      line(id).keep(own),
    peerConnectionSetRemoteDescription: async (id: number, heard: { type: string; sdp: string }) =>
      line(id).hear(heard),
    peerConnectionAddICECandidate: async () => ({ type: 'answer', sdp: 'known' }),
    peerConnectionClose: (id: number) => line(id).close(),
    peerConnectionDispose: (id: number) => void lines.delete(id),
    addListener() {},
    removeListeners() {},
  };
}
