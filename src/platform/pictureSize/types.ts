export interface Pixels {
  width: number;
  height: number;
}

/** The size of a picture, here or on the network. Rejects when it can't be read. */
export type PictureSize = (address: string) => Promise<Pixels>;
