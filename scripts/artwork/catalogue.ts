/** The file of each picture in the manifest. Throws if two different pictures would share a file. */
import type { Drawing } from './draw';
import { folders, launch, localised } from './manifest';
import type { Entry, Picture } from './manifest/types';

export interface Planned {
  name: string;
  folder: string;
  /** The path inside `assets/`. */
  path: string;
  width: number;
  height: number;
  drawing: Drawing;
  scale: number;
  seconds: number;
}

export type Keys = Record<string, Planned>;
export interface Catalogue {
  files: Planned[];
  assets: Keys;
  localised: { zh: Keys; en: Keys };
}

const defaults = { gif: { scale: 2, seconds: 1 }, mp4: { scale: 1, seconds: 4 } } as Record<
  string,
  { scale: number; seconds: number }
>;

function plan(
  name: string,
  folder: string,
  [width, height, drawing, file = `${name.replace(/^_/, '')}.png`, options]: Picture,
): Planned {
  const path = [folder, file].filter(Boolean).join('/');
  const usual = defaults[path.slice(path.lastIndexOf('.') + 1)] ?? { scale: 3, seconds: 1 };
  return {
    name,
    folder: path.slice(0, Math.max(0, path.lastIndexOf('/'))) || 'launch',
    path,
    width,
    height,
    drawing,
    ...usual,
    ...options,
  };
}

/**
 * The name of a picture in an Android package: its path in lower case, without hyphens. `back-btn.png` and
 * `backBtn.png` are one file there, so they must have the same drawing.
 */
const packagedName = (path: string) =>
  path
    .toLowerCase()
    .replaceAll('/', '_')
    .replace(/[^a-z0-9_.]/g, '');

function build(): Catalogue {
  const files: Planned[] = [];
  const taken = new Map<string, Planned>();
  const add = (picture: Planned): Planned => {
    const name = packagedName(picture.path);
    const other = taken.get(name);
    if (other && (other.path === picture.path || other.drawing !== picture.drawing)) {
      throw new Error(`${picture.path} (${picture.name}) would replace ${other.path} (${other.name})`);
    }
    taken.set(name, picture);
    files.push(picture);
    return picture;
  };

  const assets: Keys = {};
  const references: [key: string, other: string][] = [];
  for (const { folder, pictures } of folders) {
    for (const [key, entry] of Object.entries(pictures)) {
      if (key in assets) throw new Error(`The key ${key} stands in the manifest twice`);
      if (typeof entry === 'string') references.push([key, entry]);
      else assets[key] = add(plan(key, folder, entry));
    }
  }
  const find = (key: string): Planned => {
    const found = assets[key];
    if (!found) throw new Error(`No picture with the key ${key}`);
    return found;
  };
  for (const [key, other] of references) assets[key] = find(other);

  for (const [name, picture] of Object.entries(launch)) add(plan(name, '', picture));

  const tables = { zh: {} as Keys, en: {} as Keys };
  const resolve = (name: string, entry: Entry) =>
    typeof entry === 'string' ? find(entry) : add(plan(name, '', entry));
  for (const [key, pair] of Object.entries(localised)) {
    tables.zh[key] = resolve(key, pair.zh);
    tables.en[key] = pair.en === pair.zh ? (tables.zh[key] as Planned) : resolve(key, pair.en);
  }
  return { files, assets, localised: tables };
}

export const catalogue = build();
