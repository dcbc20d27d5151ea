import { useState } from 'react';
import { Button } from '../../../components/Button';
import { ProgressLine } from '../../../components/ProgressLine';
import { RemotePicture } from '../../../components/RemotePicture';
import { W } from '../../../components/theme';
import { BreathingPlayButton } from '../../../components/video/BreathingPlayButton';
import { RemoteVideo } from '../../../components/video/RemoteVideo';
import { buildSettings } from '../../../core/buildSettings';
import { config } from '../../../core/config';
import { ui } from '../../../core/ui';
import type { Film } from '../../../platform/film/types';
import { player } from '../../../platform/player';
import { recorder } from '../../../platform/recorder';
import { fileCache } from '../../../services/file/fileCache';
import { PhotoPluginBridge } from '../../../services/media/PhotoPluginBridge';
import { Row, Sample } from './parts';

const media = (name: string) => `${buildSettings.api.replace(/\/api$/, '')}/media/${name}?x=1`;
const thumb = config.imgSize.giftThumbSize_130_130;
const photos = ['garden', 'harbour', 'night', 'tea'].map((name) => ({
  url: media(`photo/${name}.png`),
  id: name,
}));
const film = media('film/one.mp4');
const size = { width: 90 * W, height: 90 * W };

async function speak(): Promise<void> {
  await recorder.start(() => {});
  setTimeout(async () => player.play(await recorder.stop()), 2000);
}

async function clearCache(): Promise<void> {
  const { id, total } = await fileCache.clearAllCache();
  if (total) await ui.show('cacheProgress', { cacheId: id, totalCount: total });
  ui.toast(fileCache.getFormatSize(await fileCache.getCacheSize()), 'success');
}

/** All ways to pick media, and the last result. */
function Picking() {
  const [pictures, setPictures] = useState<string[]>([]);
  const [video, setVideo] = useState<Film>();
  const check = async (picked: Promise<Film | undefined>) => {
    const res = await picked;
    const film = res && (await ui.choose('VideoPreview', { res, minDuration: 1000 }));
    if (film && film !== 'another') setVideo(film);
  };
  const ways: Record<string, () => Promise<unknown>> = {
    Pictures: async () => setPictures(await PhotoPluginBridge.selectImage(9, 828, 70)),
    GIFs: async () => setPictures(await PhotoPluginBridge.selectGifAndPic(9, 828, 100, 2)),
    Square: async () => setPictures(await PhotoPluginBridge.selectImage(1, 375, 70, true)),
    Photo: async () => setPictures([(await PhotoPluginBridge.takePhoto(960, 70)) ?? '']),
    Film: () => check(PhotoPluginBridge.selectAlbumVideo(300)),
    Record: () => check(PhotoPluginBridge.takeVideo(2, 10)),
    'Record words': () => check(PhotoPluginBridge.recordVideo('8 4 6 4')),
    'Speak for 2 s': speak,
  };
  return (
    <Row>
      {Object.entries(ways).map(([name, pick]) => (
        <Button key={name} text={name} outlined onPress={pick} />
      ))}
      {pictures.map((uri) => (
        <RemotePicture key={uri} uri={uri} style={size} />
      ))}
      {video && <RemoteVideo uri={video[0]} poster={video[1]} style={size} muted repeat />}
    </Row>
  );
}

export function Media() {
  return (
    <>
      <Sample name="Pictures: remote, missing, a GIF">
        <Row>
          <RemotePicture uri={photos[0].url} thumb={thumb} style={size} />
          <RemotePicture uri="" style={size} />
          <RemotePicture uri={media('gif/cat.gif')} style={size} />
        </Row>
      </Sample>
      <Sample name="Films: remote, broken, on its way" dark>
        <Row>
          <RemoteVideo uri={film} style={size} muted repeat />
          <RemoteVideo uri={media('film/?')} style={size} showLoadError />
          <RemoteVideo uri="" style={size} />
          <BreathingPlayButton />
        </Row>
      </Sample>
      <Sample name="Over the whole screen">
        <Row>
          <Button
            text="Album"
            onPress={() => ui.open('AlbumPreview', { imageArr: photos, index: 1, thumbSize: thumb })}
          />
          <Button
            text="Own album"
            onPress={() => ui.open('AlbumPreview', { imageArr: photos, from: 'myAlbum', thumbSize: thumb })}
          />
          <Button
            text="Film"
            onPress={() =>
              ui.open('VideoPreviewProgress', {
                videoUrl: film,
                firstFrameImg: photos[2].url,
                firstFrameImgSize: thumb,
              })
            }
          />
          <Button text="Clear cache" outlined onPress={clearCache} />
        </Row>
      </Sample>
      <Sample name="Picking, recording">
        <Picking />
      </Sample>
      <Sample name="Progress">
        <ProgressLine progress={40} height={4} />
      </Sample>
    </>
  );
}
