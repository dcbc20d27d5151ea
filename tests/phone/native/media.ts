import { randomUUID } from 'node:crypto';
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { encode } from 'jpeg-js';
import type { Phone } from '../phone';
import { pathOf } from './files';
import { nativeModule, SharedObject, SharedRef } from './modules';

/** A picture that the app has cropped or resized: only its reported size changes, not its file. */
class Picture extends SharedRef {
  constructor(
    private readonly folder: string,
    readonly path: string,
    readonly width: number,
    readonly height: number,
  ) {
    super();
  }
  async saveAsync({ format = 'jpeg', compress = 1 }) {
    if (!(compress >= 0 && compress <= 1))
      throw new Error(`The quality of a picture is 0 to 1, not ${compress}`);
    const copy = join(this.folder, `${randomUUID()}.${format === 'png' ? 'png' : 'jpg'}`);
    copyFileSync(this.path, copy);
    return { uri: `file://${copy}`, width: this.width, height: this.height };
  }
}

/** The size of a JPEG, from its header. */
export function sizeOf(path: string) {
  const file = readFileSync(path);
  const frame = file.indexOf('\xff\xc0', 'latin1');
  if (frame < 0) throw new Error(`No JPEG: ${path}`);
  return { width: file.readUInt16BE(frame + 7), height: file.readUInt16BE(frame + 5) };
}

export const pictures = (folder: string) =>
  nativeModule({
    Context: class extends SharedObject {},
    Image: Picture,
    manipulate(source: string | Picture) {
      const path = typeof source === 'string' ? pathOf(source) : source.path;
      let size = typeof source === 'string' ? sizeOf(path) : { width: source.width, height: source.height };
      const context = {
        crop({ width, height }: { width: number; height: number }) {
          size = { width, height };
          return context;
        },
        resize({ width, height }: { width?: number; height?: number }) {
          size = {
            width: width ?? Math.round((size.width * height!) / size.height),
            height: height ?? Math.round((size.height * width!) / size.width),
          };
          return context;
        },
        renderAsync: async () => new Picture(folder, path, size.width, size.height),
        release() {},
      };
      return context;
    },
  });

/** The system's picker and camera. Both return the first pictures and films of `album`. */
export const picker = (phone: Phone, folder: string) => {
  const { album, consents } = phone;
  const film = (path: string) => {
    const copy = join(folder, `${randomUUID()}.mp4`);
    copyFileSync(path, copy);
    return { uri: `file://${copy}`, type: 'video' };
  };
  const take = async ({ selectionLimit = 1 }: { selectionLimit?: number }) => {
    const chosen = album.slice(0, selectionLimit || undefined);
    const picture = (path: string) => ({
      uri: `file://${path}`,
      type: 'image',
      mimeType: 'image/jpeg',
      ...sizeOf(path),
    });
    const assets = chosen.map((path) => (path.endsWith('.mp4') ? film(path) : picture(path)));
    return assets.length ? { canceled: false, assets } : { canceled: true, assets: null };
  };
  return nativeModule({
    ...consents.module('camera', 'getCameraPermissionsAsync', 'requestCameraPermissionsAsync'),
    ...consents.module('photos', 'getMediaLibraryPermissionsAsync', 'requestMediaLibraryPermissionsAsync'),
    launchImageLibraryAsync: take,
    async launchCameraAsync() {
      if (!consents.has('camera')) throw new Error('The app may not use the camera');
      const taken = await take({});
      if (!phone.isShortOfMemory) return taken;
      phone.lostPhoto = taken;
      return new Promise(() => {});
    },
    async getPendingResultAsync() {
      const { lostPhoto = null } = phone;
      phone.lostPhoto = undefined;
      return lostPhoto;
    },
  });
};

export interface Sound {
  /** Another app holds the microphone, or the member is on the phone. */
  isTaken: boolean;
  /** Whether the app has switched recording on: an iPhone then plays all sound through the earpiece. */
  mayRecord: boolean;
  /** The audio players that are playing now. */
  readonly heard: Set<object>;
  /** Whether the last call has looked for a wireless headset. Without permission, it doesn't. */
  findsHeadset?: boolean;
}

/** The sound of calls. On Android, a call that takes the audio focus pauses all players. */
export function callSound({ consents, sound, system }: Phone) {
  let hasFocus = false;
  const takeFocus = () => {
    if (!hasFocus && system === 'android') sound.heard.clear();
    hasFocus = true;
  };
  return {
    start() {
      sound.findsHeadset = consents.has('headset');
      setImmediate(takeFocus);
    },
    stop() {
      hasFocus = false;
    },
    requestAudioFocusJS: async () => takeFocus(),
  };
}

export const audio = ({ complain, consents, sound, system }: Phone, folder: string) =>
  nativeModule({
    ...consents.module('microphone', 'getRecordingPermissionsAsync', 'requestRecordingPermissionsAsync'),
    async setAudioModeAsync({ allowsRecording = sound.mayRecord }) {
      if (system === 'android') complain('The loudspeaker was switched on, even for a call in another app');
      sound.mayRecord = allowsRecording;
    },
    setIsAudioActiveAsync: async () => {},
    AudioPlaylist: class extends SharedObject {},
    AudioStream: class extends SharedObject {},
    AudioPlayer: class extends SharedObject {
      loop = false;
      private timer?: ReturnType<typeof setTimeout>;
      private isReleased = false;
      play() {
        if (sound.isTaken && system === 'ios') throw new Error('Session activation failed');
        this.pause();
        sound.heard.add(this);
        if (!this.loop) this.timer = setTimeout(() => this.finish(), 300);
      }
      private finish() {
        sound.heard.delete(this);
        this.emit('playbackStatusUpdate', { didJustFinish: true, error: null });
      }
      pause() {
        if (this.isReleased) throw new Error('The player has been released');
        clearTimeout(this.timer);
        sound.heard.delete(this);
      }
      /** As in `expo-audio`, this doesn't stop the sound; `release` does. */
      remove() {}
      override release() {
        this.pause();
        this.isReleased = true;
      }
    },
    AudioRecorder: class extends SharedObject {
      uri: string | null = null;
      private began = 0;
      constructor(private readonly options: { extension: string }) {
        super();
      }
      async prepareToRecordAsync() {
        if (!consents.has('microphone') || sound.isTaken)
          throw new Error('The app may not use the microphone');
        this.uri = `file://${join(folder, `${randomUUID()}${this.options.extension}`)}`;
      }
      record() {
        this.began = Date.now();
      }
      get currentTime() {
        return (Date.now() - this.began) / 1000;
      }
      async stop() {
        writeFileSync(pathOf(this.uri!), Buffer.alloc(8000 * this.currentTime, 0xff));
      }
    },
  });

/** The length of an MP4 in seconds, from its header. */
function lengthOf(film: Buffer): number {
  const header = film.indexOf('mvhd');
  return header < 0 ? 3 : film.readUInt32BE(header + 20) / film.readUInt32BE(header + 16);
}

/** `expo-video`: players that show nothing, and grey thumbnails. */
export const films = (folder: string) =>
  nativeModule({
    VideoThumbnail: SharedRef,
    VideoPlayer: class extends SharedObject {
      status = 'readyToPlay';
      playing = false;
      loop = false;
      muted = false;
      currentTime = 0;
      duration: number;
      constructor(source?: { uri?: string }) {
        super();
        const path = source?.uri?.startsWith('file:') && pathOf(source.uri);
        this.duration = path && existsSync(path) ? lengthOf(readFileSync(path)) : 3;
      }
      play() {
        this.playing = true;
      }
      pause() {
        this.playing = false;
      }
      replace() {}
      async replaceAsync() {}
      async generateThumbnailsAsync() {
        const path = join(folder, `${randomUUID()}.jpg`);
        writeFileSync(path, encode({ width: 80, height: 60, data: Buffer.alloc(80 * 60 * 4, 0x80) }).data);
        return [new Picture(folder, path, 80, 60)];
      }
    },
  });
