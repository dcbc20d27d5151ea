import { fileCache } from './fileCache';

/**
 * The temporary files of a page, which are deleted when the member leaves the page. Files that are being sent
 * are deleted after that.
 */
export class PageFiles {
  private readonly all = new Set<string>();
  private sendings = 0;
  private isLeft = false;

  add(paths: string[]): void {
    for (const path of paths) this.all.add(path);
  }

  leave(): void {
    this.isLeft = true;
    this.clear();
  }

  readonly whileSending = async <Result>(send: () => Promise<Result>): Promise<Result> => {
    this.sendings++;
    try {
      return await send();
    } finally {
      this.sendings--;
      this.clear();
    }
  };

  private clear(): void {
    if (this.isLeft && !this.sendings) for (const path of this.all) fileCache.rm(path);
  }
}
