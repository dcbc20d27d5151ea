import type { Film } from '../../platform/film/types';

/** `min` and `max` are the length of the film in seconds. */
export interface RecordingWish {
  min: number;
  max: number;
  front: boolean;
  /** To be read aloud, as a proof that the film is new. */
  words?: string;
}

declare module '../../core/ui' {
  interface Views {
    videoRecorder: RecordingWish & { onDone: (film: Film) => void };
    /** Shows the progress of clearing the cache, and closes at its end. */
    cacheProgress: { cacheId: string; totalCount: number };
  }
}
