/**
 * The small drawing language that all built-in pictures are written in.
 *
 * A `Drawing` fills whatever box it is given and returns SVG markup. Drawings are put together with `stack`,
 * `at`, `inset` and the like, so that a picture is one expression in a table.
 */
export interface Box {
  width: number;
  height: number;
  /** Moment of an animated picture, from 0 up to (not including) 1. Stills are drawn at 0. */
  time: number;
}

export type Drawing = (box: Box) => string;

/** The ids of gradients, masks and filters, by their markup. */
const definitions = new Map<string, string>();
const markups = new Map<string, string>();

/** Registers a gradient, mask or filter, whose markup has `ID` in place of its id. Returns `url(#…)`. */
export function define(markup: string): string {
  let id = definitions.get(markup);
  if (!id) {
    id = `d${definitions.size}`;
    definitions.set(markup, id);
    markups.set(id, markup.replace('ID', id));
  }
  return `url(#${id})`;
}

/** Returns the gradients, masks and filters that a piece of markup uses, also indirectly. */
function referenced(body: string, found = new Map<string, string>()): Map<string, string> {
  for (const [, id] of body.matchAll(/url\(#(d\d+)\)/g)) {
    if (!id || found.has(id)) continue;
    const markup = markups.get(id) ?? '';
    found.set(id, markup);
    referenced(markup, found);
  }
  return found;
}

export function toSvg(drawing: Drawing, width: number, height: number, time = 0): string {
  const body = drawing({ width, height, time });
  const defs = [...referenced(body).values()].join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${defs}</defs>${body}</svg>`;
}

const round = (n: number) => Math.round(n * 1000) / 1000;
export const move = (x: number, y: number) => `translate(${round(x)} ${round(y)})`;

export const stack =
  (...layers: Drawing[]): Drawing =>
  (box) =>
    layers.map((layer) => layer(box)).join('');

/** A drawing in a part of the box, its place and size given as fractions of the whole. */
export const at =
  (x: number, y: number, width: number, height: number, drawing: Drawing): Drawing =>
  (box) =>
    put(x * box.width, y * box.height, width * box.width, height * box.height, drawing)(box);

/** A drawing in a part of the box, its place and size given in design points. */
export const put =
  (x: number, y: number, width: number, height: number, drawing: Drawing): Drawing =>
  (box) =>
    `<g transform="${move(x, y)}">${drawing({ ...box, width, height })}</g>`;

/** A drawing of a fixed size in the middle, moved by `dx`, `dy`. */
export const centred =
  (width: number, height: number, drawing: Drawing, dx = 0, dy = 0): Drawing =>
  (box) =>
    `<g transform="${move((box.width - width) / 2 + dx, (box.height - height) / 2 + dy)}">${drawing({ ...box, width, height })}</g>`;

export const inset =
  (by: number | [x: number, y: number], drawing: Drawing): Drawing =>
  (box) => {
    const [x, y] = typeof by === 'number' ? [by, by] : by;
    const inner = { ...box, width: box.width - 2 * x, height: box.height - 2 * y };
    return `<g transform="${move(x, y)}">${drawing(inner)}</g>`;
  };

export const dim =
  (opacity: number, drawing: Drawing): Drawing =>
  (box) =>
    `<g opacity="${opacity}">${drawing(box)}</g>`;

export const turn =
  (degrees: number, drawing: Drawing): Drawing =>
  (box) =>
    `<g transform="rotate(${round(degrees)} ${round(box.width / 2)} ${round(box.height / 2)})">${drawing(box)}</g>`;

export const mirror =
  (drawing: Drawing): Drawing =>
  (box) =>
    `<g transform="translate(${box.width} 0) scale(-1 1)">${drawing(box)}</g>`;

/** Shrinks or enlarges a drawing about a point given in fractions of the box. */
export const zoom =
  (x: number, y: number, drawing: Drawing, originX = 0.5, originY = 0.5): Drawing =>
  (box) => {
    const [cx, cy] = [box.width * originX, box.height * originY];
    return `<g transform="${move(cx, cy)} scale(${round(x)} ${round(y)}) ${move(-cx, -cy)}">${drawing(box)}</g>`;
  };

export const filtered =
  (filter: string, drawing: Drawing): Drawing =>
  (box) =>
    `<g filter="${filter}">${drawing(box)}</g>`;

export const shadow = (drawing: Drawing, blur = 2, dy = 1, colour = '#000', opacity = 0.45): Drawing =>
  filtered(
    define(
      `<filter id="ID" x="-50%" y="-50%" width="200%" height="200%"><feDropShadow dx="0" dy="${dy}" stdDeviation="${blur}" flood-color="${colour}" flood-opacity="${opacity}"/></filter>`,
    ),
    drawing,
  );

/** Shows `drawing` only where `shape` is painted (white is opaque, black is not). */
export const masked =
  (shape: Drawing, drawing: Drawing): Drawing =>
  (box) => {
    const mask = define(
      `<mask id="ID" maskUnits="userSpaceOnUse" x="0" y="0" width="${box.width}" height="${box.height}">${shape(box)}</mask>`,
    );
    return `<g mask="${mask}">${drawing(box)}</g>`;
  };

/** SVG markup with its own view box, scaled to fit into the box without stretching. */
export const art =
  (viewWidth: number, viewHeight: number, body: string | ((time: number) => string)): Drawing =>
  (box) => {
    const scale = Math.min(box.width / viewWidth, box.height / viewHeight);
    const x = (box.width - viewWidth * scale) / 2;
    const y = (box.height - viewHeight * scale) / 2;
    return `<g transform="${move(x, y)} scale(${round(scale * 1000) / 1000})">${typeof body === 'string' ? body : body(box.time)}</g>`;
  };

/** Returns the same numbers for the same seed, so that a rebuilt picture is the same file. */
export function seededRandom(seed: number): () => number {
  let state = seed * 2654435761;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let n = Math.imul(state ^ (state >>> 15), 1 | state);
    n = (n + Math.imul(n ^ (n >>> 7), 61 | n)) ^ n;
    return ((n ^ (n >>> 14)) >>> 0) / 4294967296;
  };
}
