/** What an image or video view takes as its source: a number on phones, an address in a browser. */
export type Picture = number | { uri: string; width?: number; height?: number };

export interface Size {
  width: number;
  height: number;
}

export const sizeOf = ([width, height]: readonly [number, number] | number[]): Size => ({
  width: width ?? 0,
  height: height ?? 0,
});

/** Pictures outside the app, where no file is loaded: each is known by its file's path. */
export function named<K extends string>(paths: Record<K, string>): Record<K, Picture> {
  return Object.fromEntries(Object.entries<string>(paths).map(([key, uri]) => [key, { uri }])) as Record<
    K,
    Picture
  >;
}
