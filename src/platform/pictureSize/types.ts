export interface Pixels {
  width: number;
  height: number;
}

/** The size of a picture on this device or on the network. Rejects when the picture can't be read. */
export type PictureSize = (address: string) => Promise<Pixels>;
