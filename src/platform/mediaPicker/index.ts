import {
  CameraType,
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
import { readable } from './readable';
import { withoutRemarks } from './remarks';
import type { MediaPicker } from './types';

const isGif = ({ uri, mimeType }: ImagePickerAsset) => mimeType === 'image/gif' || /\.gif$/i.test(uri);

/** The phone's own editor lets the member choose the square, or the part of a film that an iPhone cuts out. */
const editing = ({ square }: Wanted, seconds = 0) => ({
  allowsEditing: square || (seconds > 0 && Platform.OS === 'ios'),
  aspect: [1, 1] as [number, number],
  videoMaxDuration: seconds,
});

/** The system hands out copies. Whoever has made his own of one needs it no longer, and it may show a passport. */
async function instead(source: string, made: Promise<string>): Promise<string> {
  try {
    return await made;
  } finally {
    if (source.startsWith(files.cache)) await files.remove(source).catch(() => {});
  }
}

async function withoutPlace(film: string): Promise<string> {
  const file = fileAt(film).open();
  try {
    const read = (at: number, length: number) => {
      file.offset = at;
      return file.readBytes(length);
    };
    for (const [at, bytes] of await withoutRemarks(read, file.size ?? 0)) {
      file.offset = at;
      file.writeBytes(bytes);
    }
    return film;
  } finally {
    file.close();
  }
}

export const mediaPicker: MediaPicker = {
  async album({ count, gifs, video, ...wanted }) {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: [...(count ? ['images' as const] : []), ...(video ? ['videos' as const] : [])],
      allowsMultipleSelection: count > 1,
      selectionLimit: count || 1,
      orderedSelection: true,
      videoExportPreset: VideoExportPreset.MediumQuality,
      ...editing(wanted, count ? 0 : video),
    });
    if (!assets) return undefined;
    const film = assets.find(({ type }) => type === 'video');
    const pictures = assets.filter(({ type }) => type !== 'video');
    return () =>
      readable(
        pictures.map((one) => () => {
          const made = gifs && isGif(one) ? temporary(one.uri, 'gif') : pictureEditor.fit(one.uri, wanted);
          return instead(one.uri, made);
        }),
        film && (async () => filmOf(await withoutPlace(film.uri))),
      );
  },

  async photo({ front, ...wanted }) {
    const { assets } = await launchCameraAsync({
      cameraType: front ? CameraType.front : CameraType.back,
      ...editing(wanted),
    });
    return assets?.[0] && (() => instead(assets[0].uri, pictureEditor.fit(assets[0].uri, wanted)));
  },
};
