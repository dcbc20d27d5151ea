import { blobOf, keep } from '../files/index.web';
import { encoded } from '../pictureEditor/encoded.web';
import { type FilmOf, loadTimeout } from './types';

const nextEvent = (film: HTMLVideoElement, event: string) =>
  new Promise<void>((resolve, reject) => {
    film.addEventListener(event, () => resolve(), { once: true });
    film.addEventListener('error', () => reject(new Error(film.error?.message)), { once: true });
    setTimeout(() => reject(new Error(`No "${event}" in time`)), loadTimeout);
  });

/**
 * The length in seconds. Browsers write none into their own recordings: it is known once the end is reached.
 */
async function lengthOf(film: HTMLVideoElement): Promise<number> {
  if (Number.isFinite(film.duration)) return film.duration;
  film.currentTime = Number.MAX_SAFE_INTEGER;
  await nextEvent(film, 'seeked');
  return Number.isFinite(film.duration) ? film.duration : film.currentTime;
}

export const filmOf: FilmOf = async (video) => {
  const film = document.createElement('video');
  film.muted = film.playsInline = true;
  film.preload = 'auto';
  const address = URL.createObjectURL(await blobOf(video));
  try {
    film.src = address;
    film.play().catch(() => {}); // an iPhone loads no pictures before `play`
    await nextEvent(film, 'loadedmetadata');
    film.pause();
    const seconds = await lengthOf(film);
    if (!film.videoWidth) throw new Error("This browser can't read the film's pictures, but only its sound");
    film.currentTime = 0.01; // some browsers show nothing at 0
    await nextEvent(film, 'seeked');
    const size = { width: film.videoWidth, height: film.videoHeight };
    const canvas = Object.assign(document.createElement('canvas'), size);
    canvas.getContext('2d')!.drawImage(film, 0, 0);
    const poster = await keep(await encoded(canvas, 'image/jpeg', 0.8), 'png');
    return [video, poster, Math.round(seconds * 1000)];
  } finally {
    film.removeAttribute('src');
    URL.revokeObjectURL(address);
  }
};
