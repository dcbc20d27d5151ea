import {
  CameraType,
  getPendingResultAsync,
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  VideoExportPreset,
} from 'expo-image-picker';
import { Platform } from 'react-native';
import { fileAt, files, temporary } from '../files';
import { filmOf } from '../film';
import { pictureEditor } from '../pictureEditor';
import type { Wanted } from '../pictureEditor/types';
import { metadataPatches } from './metadata';
import { readableFiles } from './readableFiles';
import type { MakeReady, MediaPicker } from './types';

const isGif = ({ uri, mimeType }: ImagePickerAsset) => mimeType === 'image/gif' || /\.gif$/i.test(uri);

/**
 * Options for the phone's own editor, in which the member chooses a picture's square part, or the part of a
 * film that an iPhone cuts out.
 */
const editing = ({ square }: Wanted, seconds = 0) => ({
  allowsEditing: square || (seconds > 0 && Platform.OS === 'ios'),
  aspect: [1, 1] as [number, number],
  videoMaxDuration: seconds,
});

/**
 * Deletes the copies that the system has made of picked pictures. The app no longer needs them, and a picture
 * may show a passport.
 */
const forget = (pictures: ImagePickerAsset[]) =>
  Promise.all(
    pictures
      .filter(({ uri }) => uri.startsWith(files.cache))
      .map(({ uri }) => files.remove(uri).catch(() => {})),
  );

async function withoutMetadata(film: string): Promise<string> {
  const file = fileAt(film).open();
  try {
    const read = (at: number, length: number) => {
      file.offset = at;
      return file.readBytes(length);
    };
    for (const [at, bytes] of await metadataPatches(read, file.size ?? 0)) {
      file.offset = at;
      file.writeBytes(bytes);
    }
    return film;
  } finally {
    file.close();
  }
}

function photoOf(assets: ImagePickerAsset[] | null, wanted: Wanted): MakeReady<string> | undefined {
  if (!assets?.length) return undefined;
  const fitted = () => pictureEditor.fit(assets[0].uri, wanted);
  return async () => (await readableFiles([fitted]).finally(() => forget(assets))).pictures[0];
}

export const mediaPicker: MediaPicker = {
  async album({ count, gifs, video, ...wanted }) {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: [...(count ? ['images' as const] : []), ...(video ? ['videos' as const] : [])],
      allowsMultipleSelection: count > 1,
      selectionLimit: count || 1,
      orderedSelection: true,
      // How iPhones export a video. When the member cuts a video, the system exports it and shows the
      // progress. Otherwise the video is passed on unchanged: compressing it here would take a minute without
      // showing any progress, so the app's own encoder does that later.
      videoExportPreset: count ? VideoExportPreset.Passthrough : VideoExportPreset.H264_1280x720,
      shouldDownloadFromNetwork: true,
      ...editing(wanted, count ? 0 : video),
    });
    if (!assets) return undefined;
    const film = assets.find(({ type }) => type === 'video');
    const pictures = assets.filter(({ type }) => type !== 'video');
    const fitted = pictures.map(
      (one) => () => (gifs && isGif(one) ? temporary(one.uri, 'gif') : pictureEditor.fit(one.uri, wanted)),
    );
    const cleaned = film && (async () => filmOf(await withoutMetadata(film.uri)));
    return () => readableFiles(fitted, cleaned).finally(() => forget(pictures));
  },

  async photo({ front, ...wanted }) {
    const { assets } = await launchCameraAsync({
      cameraType: front ? CameraType.front : CameraType.back,
      ...editing(wanted),
    });
    return photoOf(assets, wanted);
  },

  async lostPhoto(wanted) {
    const result = await getPendingResultAsync();
    return result && 'assets' in result ? photoOf(result.assets, wanted) : undefined;
  },
};
