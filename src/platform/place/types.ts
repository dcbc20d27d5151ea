export interface Position {
  latitude: number;
  longitude: number;
}

/** Reads the position once. Rejects when it is not allowed or not to be had. */
export type ReadPosition = () => Promise<Position>;
