import { useState } from 'react';
import { pickFilm } from './certifyVideo';

/**
 * Lets the member choose a video from the album. While `isPicking` is true, the page pauses its own video.
 */
export function useFilmPicker() {
  const [isPicking, setPicking] = useState(false);
  const pick = async () => {
    setPicking(true);
    try {
      return await pickFilm();
    } finally {
      setPicking(false);
    }
  };
  return { isPicking, pick };
}
