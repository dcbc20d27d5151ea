import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { createVideoPlayer, type VideoPlayer } from 'expo-video';
import { type FilmOf, loadTimeout } from './types';

const posterWidth = 828;

function loaded(player: VideoPlayer): Promise<void> {
  return new Promise((resolve, reject) => {
    if (player.status === 'readyToPlay') resolve();
    player.addListener('statusChange', ({ status, error }) => {
      if (status === 'readyToPlay') resolve();
      if (status === 'error') reject(new Error(error?.message));
    });
    setTimeout(() => reject(new Error('Not loaded in time')), loadTimeout);
  });
}

export const filmOf: FilmOf = async (video) => {
  const player = createVideoPlayer(video);
  try {
    await loaded(player);
    const [frame] = await player.generateThumbnailsAsync(0, { maxWidth: posterWidth });
    const picture = await ImageManipulator.manipulate(frame).renderAsync();
    const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.8 });
    return [video, uri, Math.round(player.duration * 1000)];
  } finally {
    player.release();
  }
};
