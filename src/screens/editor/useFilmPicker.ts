import { useState } from 'react';
import { pickFilm } from './certifyVideo';

/** Lets the member choose a film from the album. The one on the page rests meanwhile. */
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
