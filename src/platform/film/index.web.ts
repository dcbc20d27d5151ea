import { blobOf, keep } from '../files/index.web';
import type { FilmOf } from './types';

const heard = (film: HTMLVideoElement, event: string) =>
  new Promise<void>((resolve, reject) => {
    film.addEventListener(event, () => resolve(), { once: true });
    film.addEventListener('error', () => reject(new Error(film.error?.message)), { once: true });
  });

export const filmOf: FilmOf = async (video) => {
  const film = document.createElement('video');
  film.muted = true;
  film.preload = 'auto';
  const address = URL.createObjectURL(await blobOf(video));
  try {
    film.src = address;
    await heard(film, 'loadeddata');
    film.currentTime = 0.01; // some browsers show nothing at 0
    await heard(film, 'seeked');
    const canvas = new OffscreenCanvas(film.videoWidth, film.videoHeight);
    canvas.getContext('2d')!.drawImage(film, 0, 0);
    const poster = await keep(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 }), 'png');
    return [video, poster, Math.round(film.duration * 1000)];
  } finally {
    film.removeAttribute('src');
    URL.revokeObjectURL(address);
  }
};
