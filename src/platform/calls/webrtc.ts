import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import InCallManager from 'react-native-incall-manager';
import { MediaStream, mediaDevices, RTCPeerConnection } from 'react-native-webrtc';
import { appState } from '../appState';
import { DeviceLine, DeviceStream } from './alike';
import { askForHeadset } from './headset';
import { openMedia } from './openMedia';
import { ring } from './tones';
import type { CallLineListeners, CallStream, Calls, IceServer } from './types';

/** The nearest that the camera can do is taken. */
const look = (front: boolean) => ({
  width: 1280,
  height: 720,
  frameRate: 30,
  facingMode: front ? 'user' : 'environment',
});

export class PhoneStream extends DeviceStream<MediaStream> {
  /** The same track goes on with the other camera, so the line needs no new offer. */
  async turn(front: boolean): Promise<void> {
    for (const track of this.media.getVideoTracks()) await track.applyConstraints(look(front));
  }

  override release(): void {
    super.release();
    this.media.release();
  }
}

/** Phones let no app film that others cover: the picture would stand still, and on Android for good. */
class OwnStream extends PhoneStream {
  private isWanted = false;
  private isAway = false;
  private readonly stopWatching: () => void;

  constructor(
    media: MediaStream,
    private readonly onCamera: (films: boolean) => void,
    isMicrophoneBlocked: boolean,
  ) {
    super(media, isMicrophoneBlocked);
    this.stopWatching = appState.watch((state) => state !== 'inactive' && this.pause(state === 'background'));
  }

  override setCamera(on: boolean): void {
    this.isWanted = on;
    super.setCamera(on && !this.isAway);
  }

  private pause(isAway: boolean): void {
    if (isAway === this.isAway) return;
    this.isAway = isAway;
    if (!this.isWanted) return;
    super.setCamera(!isAway);
    this.onCamera(!isAway);
  }

  override release(): void {
    this.stopWatching();
    super.release();
  }
}

class PhoneLine extends DeviceLine<RTCPeerConnection> {
  private heard: MediaStream | undefined;
  private isClosed = false;

  constructor(iceServers: IceServer[], listeners: CallLineListeners) {
    // The library rewrites the records that it is given.
    super(new RTCPeerConnection({ iceServers: iceServers.map((server) => ({ ...server })) }), listeners);
    const { connection } = this;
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

  send(stream: CallStream | undefined): void {
    const tracks = stream instanceof PhoneStream ? stream.media.getTracks() : [];
    for (const track of tracks) this.connection.addTrack(track, (stream as PhoneStream).media);
    this.receiveBeside(tracks);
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

  async getLocalStream(front, onCamera) {
    await askForHeadset();
    const { media, isBlocked } = await openMedia((wanted) => mediaDevices.getUserMedia(wanted), look(front));
    // A stream of the device's own, where there is one: a composed one is known to this side alone.
    return new OwnStream(
      media.length === 1 ? media[0] : new MediaStream(media.flatMap((part) => part.getTracks())),
      onCamera,
      isBlocked,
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
