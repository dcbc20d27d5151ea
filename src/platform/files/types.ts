export type Content = 'text' | 'base64';

/** Bytes, or from where to where those of another file are taken. */
export type Piece = Uint8Array<ArrayBuffer> | [from: number, to: number];

/**
 * Files of this installation. A path is also the file's address: pictures, players and uploads take it as it is.
 * A folder comes into being with its first file. Stored records keep the part after `documents` or `cache`, because
 * an update of the app can move both.
 */
export interface Files {
  /** The folder of what the app keeps; ends without a slash. */
  readonly documents: string;
  /** The folder of what the system may take away when space runs short; ends without a slash. */
  readonly cache: string;
  exists(path: string): Promise<boolean>;
  /** Bytes of a file, or of everything in a folder; 0 when there is none. */
  size(path: string): Promise<number>;
  /** Names of the files and folders directly inside; none when there is no such folder. */
  list(folder: string): Promise<string[]>;
  read(path: string, as?: Content): Promise<string>;
  bytes(path: string): Promise<Uint8Array<ArrayBuffer>>;
  /** A film may be larger than the memory. */
  part(path: string, at: number, length: number): Promise<Uint8Array<ArrayBuffer>>;
  write(path: string, content: string, as?: Content): Promise<void>;
  /** Makes a file of pieces of another one. It is made whole or not at all. */
  compose(path: string, pieces: Piece[], source: string): Promise<void>;
  /** `from` may also be what a picker answered. Replaces what is at `to`. */
  copy(from: string, to: string): Promise<void>;
  /** A file, or a folder with all it holds; nothing happens when there is none. */
  remove(path: string): Promise<void>;
  /** Rejects when no answer comes, one that is not a success, or the signal; then `path` is as it was. */
  download(
    url: string,
    path: string,
    onProgress?: (received: number, total: number) => void,
    signal?: AbortSignal,
  ): Promise<void>;
}
