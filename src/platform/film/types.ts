/** A video as the app hands it around: the file, its first picture, milliseconds. */
export type Film = [video: string, poster: string, duration: number];

/** Milliseconds. Some devices never say that they won't load a film, and somebody waits for it. */
export const patience = 20_000;

/** Makes the picture and measures the length. Rejects when this device can't read the video. */
export type FilmOf = (video: string) => Promise<Film>;
