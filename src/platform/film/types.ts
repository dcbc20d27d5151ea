/** A video: the paths of its file and of its first picture, and its length in milliseconds. */
export type Film = [video: string, poster: string, duration: number];

/** Milliseconds until a video that doesn't load counts as unreadable: some devices never report that. */
export const loadTimeout = 20_000;

/**
 * Saves the first picture of the video at this path, and measures its length. Rejects when this device can't
 * read the video.
 */
export type FilmOf = (video: string) => Promise<Film>;

/**
 * Writes the first `ms` of a film to a new file at `place`. Rejects when the film can't be cut; no partial
 * file is left then.
 */
export type Cut = (film: string, ms: number, place: string) => Promise<void>;
