/**
 * Writes the app's built-in pictures and the registry that names them.
 *
 *   npx tsx scripts/artwork/build.ts                    writes all pictures
 *   npx tsx scripts/artwork/build.ts tabs chat          only those in `assets/tabs` and `assets/chat`
 *   npx tsx scripts/artwork/build.ts --sheets=DIR tabs  also writes a contact sheet of each folder into DIR
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { catalogue, type Planned } from './catalogue';
import { encode } from './encode';
import { writeRegistry } from './registry';
import { writeSheet } from './sheet';

const root = join(dirname(fileURLToPath(import.meta.url)), '../..');
const options = process.argv.slice(2);
const sheets = options.find((option) => option.startsWith('--sheets='))?.slice('--sheets='.length);
const wanted = options.filter((option) => !option.startsWith('--'));

/** Writes a file only if its content has changed: unchanged files keep their time stamps. */
function save(file: string, bytes: Uint8Array | string): void {
  if (existsSync(file) && readFileSync(file).equals(Buffer.from(bytes))) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, bytes);
}

async function main(): Promise<void> {
  const { files } = catalogue;
  const chosen = files.filter(
    ({ folder }) => !wanted.length || wanted.some((name) => `${folder}/`.startsWith(`${name}/`)),
  );
  for (const { path, drawing, width, height, scale, seconds } of chosen) {
    try {
      save(
        join(root, 'assets', path),
        await encode(path.slice(path.lastIndexOf('.') + 1), { drawing, width, height, scale, seconds }),
      );
    } catch (error) {
      throw new Error(`${path}: ${error instanceof Error ? error.message : error}`, { cause: error });
    }
  }

  save(join(root, 'src/core/asset/index.ts'), writeRegistry(catalogue));

  if (sheets) {
    const byFolder = new Map<string, Planned[]>();
    for (const file of chosen) byFolder.set(file.folder, [...(byFolder.get(file.folder) ?? []), file]);
    for (const [folder, pictures] of byFolder) {
      writeSheet(
        sheets,
        folder,
        pictures.map(({ name, path, width, height }) => ({
          name,
          file: join(root, 'assets', path),
          width,
          height,
        })),
      );
    }
  }

  const weight = files
    .map(({ path }) => join(root, 'assets', path))
    .filter(existsSync)
    .reduce((sum, file) => sum + readFileSync(file).length, 0);
  console.log(
    `${chosen.length} of ${files.length} pictures written; all together ${(weight / 1024 / 1024).toFixed(1)} MB`,
  );
}

main().catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
