import type { Film } from '../../platform/film/types';

/** Seconds. */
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
