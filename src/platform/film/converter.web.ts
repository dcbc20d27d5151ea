import * as library from 'mediabunny';
import {
  AdtsOutputFormat,
  AudioBufferSource,
  BlobSource,
  BufferTarget,
  Conversion,
  type ConversionOptions,
  canEncodeAudio,
  canEncodeVideo,
  EncodedAudioPacketSource,
  EncodedPacketSink,
  Input,
  type InputVideoTrack,
  MATROSKA,
  MP4,
  Mp4OutputFormat,
  Output,
  QTFF,
  Quality,
  StreamTarget,
  type StreamTargetChunk,
  WEBM,
  WebMOutputFormat,
} from 'mediabunny';
import { memoizeAsync } from '../../core/memoizeAsync';
import { loadCode } from '../codeUpdate/loadCode';
import { bitrateFor, largestSide } from '../videoCompression/aims';
import type { Watched } from '../videoCompression/types';

const quality = (bitrate: number) => new Quality({ bitrate });
const voice = { codec: 'aac', quality: quality(64_000) } as const;
const soundOfFilms = { codec: 'aac', quality: quality(128_000) } as const;
const sampleRate = 44_100;

/**
 * Loads an encoder for AAC where the browser has none, or none for what a voice needs. The encoder's file
 * expects the library in the global scope (metro.config.js), so that it needn't contain it.
 */
export const prepareAac = memoizeAsync(async () => {
  const { codec, ...wanted } = voice;
  if (await canEncodeAudio(codec, { ...wanted, numberOfChannels: 1, sampleRate })) return;
  Object.assign(globalThis, { Mediabunny: library });
  const { registerAacEncoder } = await loadCode(() => import('@mediabunny/aac-encoder'));
  registerAacEncoder();
});

/** Whether this browser can make films that every phone plays. */
export const canConvert = (): Promise<boolean> => canEncodeVideo('avc');

/** Collects a film in a blob, which browsers needn't keep in the memory. */
function blobTarget() {
  let film = new Blob();
  const stream = new WritableStream<StreamTargetChunk>({
    write({ data, position }) {
      film = new Blob([film.slice(0, position), data, film.slice(position + data.length)]);
    },
  });
  return { target: new StreamTarget(stream, { chunked: true }), written: () => film };
}

const open = (film: Blob) =>
  new Input({ source: new BlobSource(film), formats: [MP4, QTFF, WEBM, MATROSKA] });

async function convert(
  input: Input,
  format: Mp4OutputFormat | WebMOutputFormat,
  how: Partial<ConversionOptions>,
  { onProgress, signal }: Watched = {},
): Promise<Blob> {
  const { target, written } = blobTarget();
  const output = new Output({ format, target });
  // Without tags, the new film doesn't say where it was made.
  const always = { input, output, tracks: 'primary', tags: {}, showWarnings: false } as const;
  const conversion = await Conversion.init({ ...always, ...how });
  if (!conversion.isValid || conversion.discardedTracks.length)
    throw new Error("This browser can't convert the film's pictures and its sound");
  signal?.throwIfAborted();
  signal?.addEventListener('abort', () => conversion.cancel());
  let told = 0;
  conversion.onProgress = (part) => {
    const percents = Math.floor(100 * part) / 100; // it is called for each picture of the film
    if (percents > told) onProgress?.(percents);
    told = percents;
  };
  await conversion.execute();
  return new Blob([written()], { type: format.mimeType });
}

/** Nothing outside the wanted part is copied: it may be private. Its start may shift by half a second. */
const strictly = { boundaryPolicy: 'shrink', boundaryTolerance: 0.5 } as const;

/**
 * Whether a film still contains pictures that were cut off its beginning. Many editors leave them there, hidden
 * from players only, because the rest can't be decoded without them: such a film must be encoded again.
 */
const hidesPictures = async (track: InputVideoTrack | null) =>
  ((await track?.getFirstTimestamp()) ?? 0) < -strictly.boundaryTolerance;

/** Returns the first `ms` of a film. Its pictures are usually copied as they are, so this is fast. */
export async function beginningOf(film: Blob, ms: number): Promise<Blob> {
  const input = open(film);
  try {
    const isWebM = (await input.getFormat()) === WEBM;
    const format = isWebM ? new WebMOutputFormat() : new Mp4OutputFormat({ fastStart: false });
    const video = async (track: InputVideoTrack) => ({ forceTranscode: await hidesPictures(track) });
    return await convert(input, format, { trim: { end: ms / 1000 }, copy: strictly, video });
  } finally {
    input.dispose();
  }
}

/**
 * Returns a copy of a film that every phone can play, as small as `bitrateFor` wants it. What is good enough
 * is copied; only the rest is encoded again.
 */
export async function playableCopy(film: Blob, watched?: Watched): Promise<Blob> {
  const input = open(film);
  try {
    const seconds = await input.computeDuration();
    const pictures = await input.getPrimaryVideoTrack();
    const isCopyable = (await pictures?.getCodec()) === 'avc' && !(await hidesPictures(pictures));
    const bitrate = bitrateFor(film.size, 1000 * seconds);
    const isSmall = (film.size * 8) / seconds < 1.1 * bitrate;
    const how: Partial<ConversionOptions> = {
      async video(track) {
        const [width, height] = [await track.getDisplayWidth(), await track.getDisplayHeight()];
        const scale = Math.min(1, largestSide / Math.max(width, height));
        if (isSmall && scale === 1 && isCopyable) return {};
        // With a `width`, both sides become even numbers: encoders refuse others, which films of screens have.
        return { codec: 'avc', quality: quality(bitrate), width: Math.round(width * scale) };
      },
      // Sound that this browser can't read is copied as it is: phones may know it.
      async audio(track) {
        if ((await track.getCodec()) === 'aac' || !(await track.canDecode())) return {};
        await prepareAac();
        return soundOfFilms;
      },
    };
    const format = new Mp4OutputFormat({ fastStart: 'in-memory' });
    const copy = await convert(input, format, how, watched);
    // Some browsers' encoders ignore the wanted bitrate, and make a good film several times as large.
    const isLarger = copy.size > 1.1 * film.size;
    return isLarger && isCopyable ? await convert(input, format, { audio: how.audio }) : copy;
  } finally {
    input.dispose();
  }
}

/** The sound of a recording, if the browser has already written it as AAC. */
async function recordedAac(recording: Input) {
  if (!(await recording.canRead())) return undefined;
  const track = await recording.getPrimaryAudioTrack();
  const decoderConfig = track && (await track.getCodec()) === 'aac' && (await track.getDecoderConfig());
  return decoderConfig ? { packets: new EncodedPacketSink(track).packets(), decoderConfig } : undefined;
}

/** Returns a recording as phones record voices: AAC in a plain stream. Only what isn't AAC is encoded. */
export async function voiceOf(recording: Blob): Promise<Blob> {
  const target = new BufferTarget();
  const output = new Output({ format: new AdtsOutputFormat(), target });
  const input = open(recording);
  try {
    const ready = await recordedAac(input);
    if (ready) {
      const source = new EncodedAudioPacketSource('aac');
      output.addAudioTrack(source);
      await output.start();
      // In WebKit's recordings, the times of two parts may overlap. A plain stream contains none.
      let timestamp = 0;
      for await (const packet of ready.packets) {
        await source.add(packet.clone({ timestamp }), ready);
        timestamp += packet.duration;
      }
    } else {
      await prepareAac();
      const context = new OfflineAudioContext(1, 1, sampleRate);
      const sound = await context.decodeAudioData(await recording.arrayBuffer());
      const source = new AudioBufferSource({ ...voice, transform: { numberOfChannels: 1 } });
      output.addAudioTrack(source);
      await output.start();
      await source.add(sound);
    }
    await output.finalize();
  } finally {
    input.dispose();
  }
  return new Blob([target.buffer!], { type: 'audio/aac' });
}
