import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { linesOf, typeOf, wordsOf } from './layout';
import { pathOf } from './native/files';
import { isField, isScroller, type Place, type View } from './native/views';
import type { Phone } from './phone';

type Rect = Pick<Place, 'x' | 'y' | 'width' | 'height'>;

const escaped = (words: string) => words.replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`);

/** React Native hands colours over as one number: opacity, red, green, blue. */
function colourOf(value: unknown): string {
  if (typeof value !== 'number') return 'none';
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((bits) => (value >>> bits) & 255);
  return `rgba(${red},${green},${blue},${(alpha / 255).toFixed(3)})`;
}

const anchors: Record<string, [anchor: string, part: number]> = {
  center: ['middle', 0.5],
  right: ['end', 1],
};

function drawWords(view: View, outer: Place, sight: Rect): string {
  const { text, placeholder, placeholderTextColor, numberOfLines } = view.props;
  const { scale } = outer;
  const room = (side: string, both: string) =>
    Number(view.props[`padding${side}`] ?? view.props[`padding${both}`] ?? view.props.padding ?? 0) * scale;
  const x = outer.x + room('Left', 'Horizontal');
  const y = outer.y + room('Top', 'Vertical');
  const width = outer.width - room('Left', 'Horizontal') - room('Right', 'Horizontal');
  const own = wordsOf(view) || String(text ?? '');
  const size = Number(typeOf(view, 'fontSize') ?? 14);
  const height = Number(typeOf(view, 'lineHeight') ?? size * 1.2);
  const colour = own ? (typeOf(view, 'color') ?? 0xff000000) : placeholderTextColor;
  const [anchor, part] = anchors[String(typeOf(view, 'textAlign'))] ?? ['start', 0];
  const lines = linesOf(own || String(placeholder ?? ''), size, width / scale + 1);
  const weight = typeOf(view, 'fontWeight') ?? 400;
  return lines
    .slice(0, Number(numberOfLines || lines.length))
    .map(({ text }, index) => ({ text, foot: y + (index * height + height / 2 + size * 0.36) * scale }))
    .filter(({ foot }) => foot > sight.y && foot - size * scale < sight.y + sight.height)
    .map(
      ({ text, foot }) =>
        `<text x="${x + width * part}" y="${foot}" font-size="${size * scale}" font-weight="${weight}" text-anchor="${anchor}" fill="${colourOf(colour)}">` +
        `${escaped(text)}</text>`,
    )
    .join('');
}

/** The name of an asset in Android's packages. On other systems, the URL contains the path. */
const packed = (path: string) =>
  path
    .replace(/@\dx|\.\w+$/g, '')
    .replaceAll('/', '_')
    .toLowerCase()
    .replace(/\W/g, '');
const own = new Map(
  (readdirSync('assets', { recursive: true }) as string[]).map((path) => [
    packed(`assets/${path}`),
    `assets/${path}`,
  ]),
);

/** The content of a picture: an asset of the app, a file on the phone, or a file of the service. */
async function contentOf({ network }: Phone, address: string): Promise<Buffer | undefined> {
  const [path] = /assets\/[^?]+$/.exec(
    address.replace(/\?.*/, '').replace('/assets/assets/', '/assets/'),
  ) ?? [address];
  const packaged = own.get(packed(path));
  if (packaged) return readFileSync(packaged);
  if (address.startsWith('file://')) return readFileSync(pathOf(address));
  const answer = await network.fetch(address).catch(() => undefined);
  return answer?.ok ? Buffer.from(await answer.arrayBuffer()) : undefined;
}

interface Source {
  uri?: string;
}

const sidesOf = ({ x, y, width, height }: Rect) => `x="${x}" y="${y}" width="${width}" height="${height}"`;

/** What two rectangles share. Its width or height is negative if they are apart. */
function shared(one: Rect, other: Rect): Rect {
  const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)];
  const right = Math.min(one.x + one.width, other.x + other.width);
  const bottom = Math.min(one.y + one.height, other.y + other.height);
  return { x, y, width: right - x, height: bottom - y };
}

/** Writes a rough PNG of the phone's screen to `file`: boxes, texts and pictures. */
export async function draw(phone: Phone, file: string): Promise<void> {
  const { window } = phone;
  const { width, height } = window.size;
  const clips: string[] = [];
  const patterns: string[] = [];

  /** Paints only what lies in `sight`: Resvg ends the process over groups that reach far outside the picture. */
  const paint = async (view: View, sight: Rect, outer?: Place): Promise<string> => {
    const props = window.propsOf(view);
    const opacity = Number(props.opacity ?? 1);
    if (props.display === 'none' || opacity === 0) return '';
    const place = window.placeIn(outer, view);
    const { width: w, height: h, scale } = place;
    if (scale <= 0) return '';
    const visible = shared(place, sight);
    const isSeen = visible.width > 0 && visible.height > 0;
    const cuts = props.overflow === 'hidden' || isScroller(view);
    if (cuts && !isSeen) return '';
    const isWhole = visible.width === w && visible.height === h;
    const radius = isWhole ? Math.min(Number(props.borderRadius ?? 0) * scale, w / 2, h / 2) : 0;
    const box = `${sidesOf(visible)} rx="${radius}"`;
    const line = Number(props.borderWidth ?? 0);
    let drawn = '';
    if (isSeen && (props.backgroundColor != null || line))
      drawn += `<rect ${box} fill="${colourOf(props.backgroundColor)}" stroke="${colourOf(props.borderColor)}" stroke-width="${line}"/>`;
    const colors = props.colors as number[] | undefined;
    if (isSeen && colors) drawn += `<rect ${box} fill="${colourOf(colors[Math.floor(colors.length / 2)])}"/>`;
    const [source] = [props.source ?? props.src].flat() as Source[];
    if (isSeen && source?.uri) {
      const content = await contentOf(phone, source.uri);
      const fit = props.contentFit === 'contain' || props.resizeMode === 'contain' ? 'meet' : 'slice';
      const kind = content?.[0] === 0xff ? 'jpeg' : 'png';
      const id = `p${patterns.length}`;
      if (content)
        patterns.push(
          `<pattern id="${id}" patternUnits="userSpaceOnUse" ${sidesOf(place)}>` +
            `<image width="${w}" height="${h}" preserveAspectRatio="xMidYMid ${fit}" ` +
            `href="data:image/${kind};base64,${content.toString('base64')}"/></pattern>`,
        );
      drawn += `<rect ${box} fill="${content ? `url(#${id})` : 'rgba(128,128,128,0.4)'}"/>`;
    }
    if (view.name === 'RCTText' || isField(view)) drawn += isSeen ? drawWords(view, place, visible) : '';
    else for (const child of view.children) drawn += await paint(child, cuts ? visible : sight, place);
    if (cuts && drawn) {
      clips.push(`<clipPath id="c${clips.length}"><rect ${box}/></clipPath>`);
      drawn = `<g clip-path="url(#c${clips.length - 1})">${drawn}</g>`;
    }
    return opacity < 1 && drawn ? `<g opacity="${opacity}">${drawn}</g>` : drawn;
  };

  window.arrange();
  const drawn = (
    await Promise.all(window.roots.map((root) => paint(root, { x: 0, y: 0, width, height })))
  ).join('');
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="Noto Sans CJK SC">` +
    `<defs>${clips.join('')}${patterns.join('')}</defs><rect width="100%" height="100%"/>${drawn}</svg>`;
  writeFileSync(file, new Resvg(svg, { fitTo: { mode: 'zoom', value: 2 } }).render().asPng());
}
