// @ts-expect-error: the library has no types for this module
import { AccessHandlePoolVFS } from 'expo-sqlite/web/wa-sqlite/AccessHandlePoolVFS';

/** SQLite's code for a failure of a file. */
const ioError = 10;

/**
 * When the browser can't read or write a file, the library's file system throws, which ends SQLite's work
 * halfway: the page that it was about to read stays in its cache without content. From then on, SQLite takes
 * the whole database for damaged, and may really damage it. Here it gets an error code instead, and undoes
 * its work.
 */
const files = AccessHandlePoolVFS.prototype;
for (const name of ['jRead', 'jWrite', 'jTruncate', 'jSync', 'jFileSize', 'jClose', 'jDelete']) {
  const use = files[name];
  files[name] = function (...input: unknown[]): number {
    try {
      return use.apply(this, input);
    } catch (failure) {
      console.warn(`${name}: ${failure}`);
      return ioError;
    }
  };
}

export { AccessHandlePoolVFS };
