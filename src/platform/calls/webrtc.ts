import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import InCallManager from 'react-native-incall-manager';
import { MediaStream, mediaDevices, RTCPeerConnection } from 'react-native-webrtc';
import { appState } from '../appState';
import { openMedia } from './openMedia';
import { DeviceLine, DeviceStream } from './shared';
import { ring } from './tones';
import type { CallLineListeners, CallStream, Calls, IceServer } from './types';

/** The WebRTC library takes the nearest values that the camera can do. */
const videoConstraints = (front: boolean) => ({
  width: 1280,
  height: 720,
  frameRate: 30,
  facingMode: front ? 'user' : 'environment',
});

export class PhoneStream extends DeviceStream<MediaStream> {
  /** Keeps the track and only changes its camera, so the connection needs no new offer. */
  async turn(front: boolean): Promise<void> {
    for (const track of this.media.getVideoTracks()) await track.applyConstraints(videoConstraints(front));
  }

  override release(): void {
    super.release();
    this.media.release();
  }
}

/**
 * The member's own stream. It closes the camera while the app is in the background: phones then let no app
 * film, and the picture would freeze, on Android for good.
 */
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
    // Copies, because the library changes the objects that it gets.
    super(new RTCPeerConnection({ iceServers: iceServers.map((server) => ({ ...server })) }), listeners);
    const { connection } = this;
    // Events arrive with a delay, some of them after `close`.
    const unlessClosed =
      <E>(listener: (event: E) => void) =>
      (event: E) => {
        if (!this.isClosed) listener(event);
      };
    connection.addEventListener(
      'icecandidate',
      unlessClosed(({ candidate }) => listeners.onCandidate(candidate?.toJSON() ?? null)),
    );
    connection.addEventListener(
      'negotiationneeded',
      unlessClosed(() => listeners.onOfferDue?.()),
    );
    connection.addEventListener(
      'iceconnectionstatechange',
      unlessClosed(() => listeners.onState(this.state)),
    );
    connection.addEventListener(
      'track',
      unlessClosed(({ streams: [media] }) => {
        // Audio and video each cause an event, but belong to the same stream: the second event is ignored.
        if (!media || this.heard === media) return;
        this.heard = media;
        listeners.onStream(new PhoneStream(media));
      }),
    );
    InCallManager.start({ media: 'video' }); // plays over the loudspeaker, or the headset that is plugged in
  }

  send(stream: CallStream | undefined): void {
    const tracks = stream instanceof PhoneStream ? stream.media.getTracks() : [];
    for (const track of tracks) this.connection.addTrack(track, (stream as PhoneStream).media);
    this.offerToReceive(tracks);
  }

  close(): void {
    if (this.isClosed) return;
    this.isClosed = true;
    this.connection.close();
    InCallManager.stop();
  }
}

const keepAwakeTag = 'call';

export const calls: Calls = {
  available: true,

  async getLocalStream(front, { onCamera }) {
    const { media, isBlocked } = await openMedia(
      (wanted) => mediaDevices.getUserMedia(wanted),
      videoConstraints(front),
    );
    return new OwnStream(
      media.length === 1 ? media[0] : new MediaStream(media.flatMap((part) => part.getTracks())),
      onCamera,
      isBlocked,
    );
  },
  connect: (iceServers, listeners) => new PhoneLine(iceServers, listeners),

  ring(tone) {
    if (tone === 'ringtone') return ring(tone);
    // Android pauses all players when the call takes the audio focus: the caller's tone begins after that.
    let isOver = false;
    let stop = () => {};
    InCallManager.requestAudioFocus().then(() => {
      if (!isOver) stop = ring(tone);
    });
    return () => {
      isOver = true;
      stop();
    };
  },

  keepAwake() {
    activateKeepAwakeAsync(keepAwakeTag).catch(() => {});
    return () => void deactivateKeepAwake(keepAwakeTag).catch(() => {});
  },
  onQuit: () => () => {}, // phones don't tell an app that it is being closed
};
