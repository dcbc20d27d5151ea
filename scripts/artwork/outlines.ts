/** Line icons, emoji and lettering as SVG outlines with their true bounds. */
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { Resvg } from '@resvg/resvg-js';

const resolve = createRequire(import.meta.url).resolve;

export interface Outline {
  body: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

function bounds(svg: string) {
  const box = new Resvg(svg, { font: { loadSystemFonts: false } }).getBBox();
  if (!box) throw new Error(`Nothing is drawn by ${svg.slice(0, 200)}`);
  return { x: box.x, y: box.y, width: box.width, height: box.height };
}

function memoize<A extends unknown[]>(make: (...input: A) => Outline) {
  const known = new Map<string, Outline>();
  return (...input: A): Outline => {
    const key = input.join('\n');
    const found = known.get(key) ?? make(...input);
    known.set(key, found);
    return found;
  };
}

const svg = (width: number, attributes: string, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${width}" viewBox="0 0 ${width} ${width}"><g ${attributes}>${body}</g></svg>`;

/** A line icon on its 24-point grid, measured without the thickness of its lines. */
export const lineIcon = memoize((name: string): Outline => {
  const text = readFileSync(resolve(`lucide-static/icons/${name}.svg`), 'utf8');
  const body = text
    .slice(text.indexOf('>', text.indexOf('<svg')) + 1, text.lastIndexOf('</svg>'))
    .replace(/\s+/g, ' ')
    .trim();
  return { body, ...bounds(svg(24, 'fill="none" stroke="#000" stroke-width="0.001"', body)) };
});

interface IconSet {
  width?: number;
  height?: number;
  icons: Record<string, { body: string; width?: number }>;
}
const sets = new Map<string, IconSet>();

/** A coloured figure of one of the open emoji sets. */
export const emoji = memoize((name: string, set: 'fluent-emoji-flat' | 'noto'): Outline => {
  const file = resolve(`@iconify-json/${set}/icons.json`);
  const all: IconSet = sets.get(set) ?? JSON.parse(readFileSync(file, 'utf8'));
  sets.set(set, all);
  const icon = all.icons[name];
  if (!icon) throw new Error(`No figure ${name} in ${set}`);
  const width = icon.width ?? all.width ?? 16;
  return { body: icon.body, ...bounds(svg(width, '', icon.body)) };
});

export type Typeface = 'serif' | 'sans' | 'sansBold';
const typefaces: Record<Typeface, [family: string, weight: number, pattern: string]> = {
  serif: ['Noto Serif CJK SC', 700, 'Noto Serif CJK SC:bold'],
  sans: ['Noto Sans CJK SC', 400, 'Noto Sans CJK SC'],
  sansBold: ['Noto Sans CJK SC', 700, 'Noto Sans CJK SC:bold'],
};
const fontFiles = new Map<Typeface, string>();

function fontFile(face: Typeface): string {
  const known = fontFiles.get(face);
  if (known) return known;
  const [family, , pattern] = typefaces[face];
  const [found, file] = execFileSync('fc-match', ['--format=%{family}\n%{file}', pattern])
    .toString()
    .split('\n');
  if (!file || !found?.includes(family.replace(' SC', ''))) {
    throw new Error(`${family} is missing: install the package fonts-noto-cjk`);
  }
  fontFiles.set(face, file);
  return file;
}

/** One line of lettering, 100 points high, its baseline at 0. */
export const lettering = memoize((text: string, face: Typeface, spacing: number): Outline => {
  const [family, weight] = typefaces[face];
  const escaped = text.replace(/&/g, '&amp;').replace(/</g, '&lt;');
  const drawn = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"><text font-family="${family}" font-weight="${weight}" font-size="100" letter-spacing="${spacing}" xml:space="preserve">${escaped}</text></svg>`,
    { font: { loadSystemFonts: false, fontFiles: [fontFile(face)] } },
  );
  const body = [...drawn.toString().matchAll(/ d="([^"]+)"/g)]
    .map(([, d = '']) => d.replace(/-?\d+\.\d{2,}/g, (n) => String(Math.round(Number(n) * 10) / 10)))
    .map((d) => `<path d="${d}"/>`)
    .join('');
  return { body, ...bounds(svg(100, '', body)) };
});
