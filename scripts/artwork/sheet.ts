/** Contact sheets: all pictures of a folder on one page, for a person to look at. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { lettering } from './outlines';

export interface Shown {
  name: string;
  file: string;
  width: number;
  height: number;
}

const CELL = 128;
const LABEL = 16;

function cell({ name, file, width, height }: Shown, x: number, y: number): string {
  const scale = Math.min((CELL - 12) / width, (CELL - 12) / height, 2);
  const [w, h] = [width * scale, height * scale];
  const type = file.slice(file.lastIndexOf('.') + 1).replace('jpg', 'jpeg');
  const picture =
    type === 'mp4'
      ? ''
      : `<image x="${x + (CELL - w) / 2}" y="${y + (CELL - h) / 2}" width="${w}" height="${h}" xlink:href="data:image/${type};base64,${readFileSync(file).toString('base64')}"/>`;
  const text = lettering(`${name} ${width}×${height}`, 'sans', 0);
  const size = Math.min(0.1, (CELL - 6) / text.width);
  return `${picture}<g fill="#fff" transform="translate(${x + 3} ${y + CELL + 10}) scale(${size})">${text.body}</g>`;
}

export function writeSheet(directory: string, name: string, pictures: Shown[], columns = 10): void {
  const rows = Math.ceil(pictures.length / columns);
  const [width, height] = [columns * CELL, rows * (CELL + LABEL)];
  const cells = pictures.map((picture, i) =>
    cell(picture, (i % columns) * CELL, Math.floor(i / columns) * (CELL + LABEL)),
  );
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}"><rect width="${width}" height="${height}" fill="#626a73"/>${cells.join('')}</svg>`;
  mkdirSync(directory, { recursive: true });
  writeFileSync(
    join(directory, `${name.replaceAll('/', '-')}.png`),
    new Resvg(svg, { font: { loadSystemFonts: false }, fitTo: { mode: 'zoom', value: 1.5 } })
      .render()
      .asPng(),
  );
}
