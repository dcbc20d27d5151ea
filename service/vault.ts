import { mkdirSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/** Keeps the bytes of files: in a folder if there is one, else for as long as the service runs. */
export class Vault {
  private readonly memory = new Map<string, Buffer>();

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

  /** What is slow to make is made once. */
  async getOrMake(name: string, make: () => Promise<Buffer>): Promise<Buffer> {
    const kept = await this.get(name);
    if (kept) return kept;
    const bytes = await make();
    await this.put(name, bytes);
    return bytes;
  }
}
