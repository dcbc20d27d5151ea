import { randomUUID } from 'node:crypto';
import type { Consents } from './consents';

type Tell = (event: string, payload: object) => void;
type Kind = 'audio' | 'video';

/** The parameters of a connection without codecs, which sends no sound or picture. */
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

/** The connections of all phones in this process. The description (SDP) of a connection is its key. */
const connectionsBySdp = new Map<string, PeerConnection>();

/** One phone's side of a call. No sound or picture is sent, only the events of the connection. */
class PeerConnection {
  readonly key = randomUUID();
  readonly sent = new Map<Kind, string | undefined>();
  private readonly transceivers: { kind: Kind; id: string; isReceiving: boolean }[] = [];
  private other?: PeerConnection;

  constructor(
    private readonly pcId: number,
    private readonly tell: Tell,
  ) {
    connectionsBySdp.set(this.key, this);
  }

  private emit(event: string, details: object): void {
    this.tell(`peerConnection${event}`, { pcId: this.pcId, ...details });
  }

  add(kind: Kind, stream?: string, track?: Track) {
    const id = randomUUID();
    this.transceivers.push({ kind, id, isReceiving: false });
    if (stream) this.sent.set(kind, stream);
    setTimeout(() => this.emit('OnRenegotiationNeeded', {}));
    return { ...this.describeTransceiver(kind, id, track), sender: { id } };
  }

  private describeTransceiver(kind: Kind, id: string, track?: Track) {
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

  setLocalDescription({ type, sdp }: { type: string; sdp: string }) {
    const candidate = { candidate: `candidate:${this.key}`, sdpMid: 'audio', sdpMLineIndex: 0 };
    setTimeout(() => this.emit('GotICECandidate', { candidate, sdp: { type, sdp } }));
    return this.describe(type);
  }

  setRemoteDescription({ type, sdp }: { type: string; sdp: string }) {
    const other = connectionsBySdp.get(sdp);
    if (!other) throw new Error(`No connection is described by ${sdp}`);
    this.other = other;
    const fresh: object[] = [];
    for (const [kind, stream] of other.sent) {
      let transceiver = this.transceivers.find((one) => one.kind === kind && !one.isReceiving);
      if (!transceiver) {
        transceiver = { kind, id: randomUUID(), isReceiving: false };
        this.transceivers.push(transceiver);
        fresh.push(this.describeTransceiver(kind, transceiver.id));
      }
      transceiver.isReceiving = true;
      this.emit('OnTrack', {
        receiver: { id: transceiver.id },
        transceiver: { mid: kind, direction: 'sendrecv', currentDirection: 'sendrecv' },
        streams: [{ streamId: stream, streamReactTag: stream }],
      });
    }
    if (other.other === this) for (const end of [this, other]) setTimeout(() => end.change('connected'));
    return { sdpInfo: { type, sdp }, newTransceivers: fresh, transceiversInfo: [] };
  }

  private change(iceConnectionState: string): void {
    this.emit('IceConnectionChanged', { iceConnectionState });
  }

  close(): void {
    connectionsBySdp.delete(this.key);
    this.emit('SignalingStateChanged', { signalingState: 'closed' });
    const { other } = this;
    if (other && connectionsBySdp.has(other.key)) setTimeout(() => other.change('disconnected'));
  }
}

/** The native module of WebRTC. */
export function webRtc(consents: Consents, tell: Tell) {
  const connections = new Map<number, PeerConnection>();
  const tracks = new Map<string, Track>();
  const connection = (id: number) => connections.get(id)!;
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

    peerConnectionInit: (_servers: object, id: number) =>
      connections.set(id, new PeerConnection(id, tell)).has(id),
    peerConnectionAddTrack(id: number, track: string, { streamIds }: { streamIds: string[] }) {
      const own = tracks.get(track)!;
      return connection(id).add(own.kind, streamIds[0], own);
    },
    peerConnectionAddTransceiver: (id: number, { type }: { type: Kind }) => connection(id).add(type),
    peerConnectionCreateOffer: async (id: number) => connection(id).describe('offer'),
    peerConnectionCreateAnswer: async (id: number) => connection(id).describe('answer'),
    peerConnectionSetLocalDescription: async (id: number, own: { type: string; sdp: string }) =>
      connection(id).setLocalDescription(own),
    peerConnectionSetRemoteDescription: async (id: number, heard: { type: string; sdp: string }) =>
      connection(id).setRemoteDescription(heard),
    peerConnectionAddICECandidate: async () => ({ type: 'answer', sdp: 'known' }),
    peerConnectionClose: (id: number) => connection(id).close(),
    peerConnectionDispose: (id: number) => void connections.delete(id),
    addListener() {},
    removeListeners() {},
  };
}
