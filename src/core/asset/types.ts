/** What an image or video view takes as its source: a number on phones, an address in a browser. */
export type Picture = number | { uri: string; width?: number; height?: number };

export interface Size {
  width: number;
  height: number;
}

export type Row = [load: () => Picture, width: number, height: number];

export const sizeOf = ([, width, height]: Row): Size => ({ width, height });

/** The pictures by their keys, each loaded when it is read. */
export const picturesOf = <K extends string>(rows: Record<K, Row>): Record<K, Picture> =>
  new Proxy<object>(rows, { get: (_, key) => rows[key as K]?.[0]() }) as Record<K, Picture>;
