import { mkdirSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/** Stores files in a folder or, without one, in memory. */
export class Vault {
  private readonly memory = new Map<string, Buffer>();
  private readonly making = new Map<string, Promise<Buffer>>();

  constructor(private readonly folder?: string) {
    if (folder) mkdirSync(folder, { recursive: true });
  }

  async put(name: string, bytes: Buffer): Promise<void> {
    if (this.folder) await writeFile(join(this.folder, name), bytes);
    else this.memory.set(name, bytes);
  }

  async get(name: string): Promise<Buffer | undefined> {
    if (!this.folder) return this.memory.get(name);
    return readFile(join(this.folder, name)).catch(() => undefined);
  }

  /** Returns a file. If it doesn't exist, `make` is called once, even if several requests come meanwhile. */
  async getOrMake(name: string, make: () => Promise<Buffer>): Promise<Buffer> {
    const stored = await this.get(name);
    if (stored) return stored;
    let bytes = this.making.get(name);
    if (!bytes) {
      bytes = make();
      this.making.set(name, bytes);
    }
    try {
      await this.put(name, await bytes);
      return await bytes;
    } finally {
      this.making.delete(name);
    }
  }
}
