type Content = 'text' | 'base64';

/** Bytes, or the range of another file from which they are copied. */
export type Piece = Uint8Array<ArrayBuffer> | [from: number, to: number];

/**
 * Files of this installation. A path is also the file's address: pictures, players and uploads take it as it
 * is. A folder is created with its first file. Stored records keep the part after `documents` or `cache`,
 * because an update of the app can move both.
 */
export interface Files {
  /** The folder for files that the app keeps; ends without a slash. */
  readonly documents: string;
  /** The folder for files that the system may delete when space runs short; ends without a slash. */
  readonly cache: string;
  exists(path: string): Promise<boolean>;
  /** The number of bytes in a file, or in a whole folder; 0 when there is none. */
  size(path: string): Promise<number>;
  /** Names of the files and folders directly inside; none when there is no such folder. */
  list(folder: string): Promise<string[]>;
  read(path: string, as?: Content): Promise<string>;
  bytes(path: string): Promise<Uint8Array<ArrayBuffer>>;
  /** Reads a part of a file: a video may be larger than the memory. */
  part(path: string, at: number, length: number): Promise<Uint8Array<ArrayBuffer>>;
  write(path: string, content: string, as?: Content): Promise<void>;
  /**
   * Writes a file that consists of `pieces`, some of them ranges of `source`. When it rejects, no partial
   * file is left.
   */
  compose(path: string, pieces: Piece[], source: string): Promise<void>;
  /** `from` may also be an address that a picker has returned. Replaces what is at `to`. */
  copy(from: string, to: string): Promise<void>;
  /** Deletes a file, or a folder with all it holds. Does nothing when there is none. */
  remove(path: string): Promise<void>;
  /**
   * Rejects when there is no response or one without success, and when `signal` aborts. `path` is then
   * unchanged.
   */
  download(
    url: string,
    path: string,
    onProgress?: (received: number, total: number) => void,
    signal?: AbortSignal,
  ): Promise<void>;
}
