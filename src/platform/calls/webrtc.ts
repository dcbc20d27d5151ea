import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import InCallManager from 'react-native-incall-manager';
import { type MediaStream, mediaDevices, RTCPeerConnection } from 'react-native-webrtc';
import { askForHeadset } from './headset';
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

  constructor(iceServers: IceServer[], listeners: CallLineListeners) {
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
    if (stream instanceof PhoneStream)
      for (const track of stream.media.getTracks()) this.connection.addTrack(track, stream.media);
    else
      for (const kind of ['audio', 'video'] as const)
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
    return new PhoneStream(await mediaDevices.getUserMedia({ audio: true, video: look(front) }));
  },
  connect: (iceServers, listeners) => new PhoneLine(iceServers, listeners),
  ring,

  keepAwake() {
    activateKeepAwakeAsync(awake).catch(() => {});
    return () => void deactivateKeepAwake(awake).catch(() => {});
  },
};
