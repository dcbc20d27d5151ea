import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import InCallManager from 'react-native-incall-manager';
import { MediaStream, mediaDevices, RTCPeerConnection } from 'react-native-webrtc';
import { askForHeadset } from './headset';
import { openMedia } from './openMedia';
import { ring } from './tones';
import type { CallDescription, CallLine, CallLineListeners, CallStream, Calls, IceServer } from './types';

/** The nearest that the camera can do is taken. */
const look = (front: boolean) => ({
  width: 1280,
  height: 720,
  frameRate: 30,
  facingMode: front ? 'user' : 'environment',
});

export class PhoneStream implements CallStream {
  constructor(readonly media: MediaStream) {}

  get hasCamera(): boolean {
    return this.media.getVideoTracks().length > 0;
  }

  /** Off means that the camera itself is closed: its light goes out. */
  setCamera(on: boolean): void {
    for (const track of this.media.getVideoTracks()) track.enabled = on;
  }

  setMicrophone(on: boolean): void {
    for (const track of this.media.getAudioTracks()) track.enabled = on;
  }

  /** The same track goes on with the other camera, so the line needs no new offer. */
  async turn(front: boolean): Promise<void> {
    for (const track of this.media.getVideoTracks()) await track.applyConstraints(look(front));
  }

  release(): void {
    for (const track of this.media.getTracks()) track.stop();
    this.media.release();
  }
}

class PhoneLine implements CallLine {
  private readonly connection: RTCPeerConnection;
  private heard: MediaStream | undefined;
  private isClosed = false;
  private described = () => {};
  private readonly description = new Promise<void>((resolve) => {
    this.described = resolve;
  });

  constructor(
    iceServers: IceServer[],
    private readonly listeners: CallLineListeners,
  ) {
    // The library rewrites the records that it is given.
    const connection = new RTCPeerConnection({ iceServers: iceServers.map((server) => ({ ...server })) });
    this.connection = connection;
    // The phone's side reports a little later than it does things, also after the end.
    const open =
      <E>(listener: (event: E) => void) =>
      (event: E) => {
        if (!this.isClosed) listener(event);
      };
    connection.addEventListener(
      'icecandidate',
      open(({ candidate }) => listeners.onCandidate(candidate?.toJSON() ?? null)),
    );
    connection.addEventListener(
      'negotiationneeded',
      open(() => listeners.onOfferDue?.()),
    );
    connection.addEventListener(
      'iceconnectionstatechange',
      open(() => listeners.onState(this.state)),
    );
    connection.addEventListener(
      'track',
      open(({ streams: [media] }) => {
        if (!media || this.heard === media) return; // sound and pictures come one after the other
        this.heard = media;
        listeners.onStream(new PhoneStream(media));
      }),
    );
    InCallManager.start({ media: 'video' }); // loudspeaker, or the headset that is plugged in
  }

  get state() {
    return this.connection.iceConnectionState;
  }

  send(stream: CallStream | undefined): void {
    const tracks = stream instanceof PhoneStream ? stream.media.getTracks() : [];
    for (const track of tracks) this.connection.addTrack(track, (stream as PhoneStream).media);
    // An offer also names what is only received. The answer then has a place for it already.
    if (!this.listeners.onOfferDue) return;
    for (const kind of ['audio', 'video'] as const)
      if (!tracks.some((track) => track.kind === kind))
        this.connection.addTransceiver(kind, { direction: 'recvonly' });
  }

  async offer(): Promise<CallDescription> {
    return this.own(await this.connection.createOffer());
  }

  async answer(): Promise<CallDescription> {
    return this.own(await this.connection.createAnswer());
  }

  private async own(description: CallDescription): Promise<CallDescription> {
    await this.connection.setLocalDescription(description);
    return this.connection.localDescription!.toJSON() as CallDescription;
  }

  async hear(description: CallDescription): Promise<void> {
    await this.connection.setRemoteDescription(description);
    this.described();
  }

  async addCandidate(candidate: RTCIceCandidateInit): Promise<void> {
    await this.description;
    await this.connection.addIceCandidate(candidate);
  }

  close(): void {
    if (this.isClosed) return;
    this.isClosed = true;
    this.connection.close();
    InCallManager.stop();
  }
}

const awake = 'call';

export const calls: Calls = {
  available: true,

  async getLocalStream(front) {
    await askForHeadset();
    const opened = await openMedia((wanted) => mediaDevices.getUserMedia(wanted), look(front));
    // A stream of the device's own, where there is one: a composed one is known to this side alone.
    return new PhoneStream(
      opened.length === 1 ? opened[0] : new MediaStream(opened.flatMap((media) => media.getTracks())),
    );
  },
  connect: (iceServers, listeners) => new PhoneLine(iceServers, listeners),
  ring,

  keepAwake() {
    activateKeepAwakeAsync(awake).catch(() => {});
    return () => void deactivateKeepAwake(awake).catch(() => {});
  },
  onQuit: () => () => {}, // a phone ends an app without a word
};
