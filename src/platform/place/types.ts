export interface Position {
  latitude: number;
  longitude: number;
}

/** Reads the position once. Rejects when the member doesn't allow it, or there is none. */
export type ReadPosition = () => Promise<Position>;
