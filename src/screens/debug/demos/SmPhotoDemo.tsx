import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { RemotePicture } from '../../../components/RemotePicture';
import { Screen } from '../../../components/screen/Screen';
import { colors, Style, W } from '../../../components/theme';
import { RemoteVideo } from '../../../components/video/RemoteVideo';
import { ui } from '../../../core/ui';
import { randomPick, reels } from '../../../models/games/animals';
import type { Film } from '../../../platform/film/types';
import { videoCompression } from '../../../platform/videoCompression';
import { PhotoPluginBridge as bridge } from '../../../services/media/PhotoPluginBridge';
import { Permission, PermissionUtil } from '../../../services/permission/PermissionUtil';
import { AnimalReel, type Reel } from '../../animals/AnimalReel';

const { CAMERA, PHOTO, MICROPHONE } = Permission;
const album = [PHOTO, CAMERA];
const camera = [PHOTO, CAMERA, MICROPHONE];

const tell = (result: unknown) => ui.ask({ type: 1, content: JSON.stringify(result), btnString: '确定' });

/** Opens album, camera and recorder with the same options as the app's pages, and shows the results. */
export default function SmPhotoDemo() {
  const [imgs, setImgs] = useState<string[]>([]);
  const [video, setVideo] = useState<Film>();
  const wheels = useRef<(Reel | null)[]>([]);

  const pictures = (found: string[]) => {
    tell(found);
    setImgs(found);
  };
  const photo = (path: string | undefined) => {
    if (!path) return;
    tell(path);
    setImgs((old) => [...old, path]);
  };
  const film = (found: Film | undefined) => {
    if (!found) return;
    tell(found);
    setVideo(found);
  };

  const buttons: [text: string, needed: typeof camera, work: () => Promise<void>][] = [
    ['选照片', album, async () => pictures(await bridge.selectImage(2, 374, 70))],
    ['选表情(新)', album, async () => pictures(await bridge.selectGifAndPic(2, 374, 70, 2))],
    ['选视频', album, async () => film(await bridge.selectAlbumVideo(300))],
    ['前置拍照片(修)', camera, async () => photo(await bridge.takePhoto(375, 70, true))],
    ['后置拍照片(修)', camera, async () => photo(await bridge.takePhoto(375, 70))],
    ['前置拍视频(修)', camera, async () => film(await bridge.takeVideo(2, 300, true))],
    ['后置拍视频(修)', camera, async () => film(await bridge.takeVideo(2, 300))],
    ['录制审核视频', camera, async () => film(await bridge.recordVideo('8464'))],
    [
      '选视频照片',
      album,
      async () => {
        const found = await bridge.selectAlbumPhotoAndVideo(2, 375, 70, 20, 2);
        pictures(found.pictures);
        setVideo(found.video);
      },
    ],
    [
      '压缩刚才选的原视频',
      album,
      async () => {
        if (!video) return;
        const [path, poster, duration] = video;
        const smaller = await videoCompression.compress(path, duration);
        tell(smaller ?? null);
        if (smaller) setVideo([smaller, poster, duration]);
      },
    ],
  ];
  const run = async (needed: typeof camera, work: () => Promise<void>) => {
    if (await PermissionUtil.deal(needed)) await work().catch((error: unknown) => tell(String(error)));
  };

  return (
    <Screen title="SmPhotoDemo">
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        {buttons.map(([text, needed, work]) => (
          <Button key={text} outlined text={text} onPress={() => run(needed, work)} />
        ))}
        {video && <RemoteVideo uri={video[0]} poster={video[1]} repeat style={styles.video} />}
        <View style={styles.pictures}>
          {imgs.map((path) => (
            <RemotePicture key={path} uri={path} style={styles.picture} />
          ))}
        </View>
        <View style={styles.wheels}>
          {reels.map((reel) => (
            <AnimalReel
              key={reel}
              ref={(wheel) => {
                wheels.current[reel] = wheel;
              }}
              viewHeight={80}
              width={(Style.Constants.windowWidth - 32 * W) / 5}
              height={200}
              onRest={() => {}}
            />
          ))}
        </View>
        <Button
          text="帮我选"
          onPress={() => {
            for (const [index, target] of randomPick().entries()) wheels.current[index]?.spin(target);
          }}
        />
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  content: { padding: 16 * W, gap: 8 * W },
  video: { width: 100, height: 100 },
  pictures: { minHeight: 100, flexDirection: 'row', flexWrap: 'wrap', gap: 4 * W },
  picture: { width: 90, height: 90 },
  wheels: { flexDirection: 'row' },
});
