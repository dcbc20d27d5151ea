import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { linesOf, typeOf, wordsOf } from './layout';
import { pathOf } from './native/files';
import { isField, isScroller, type Place, type View } from './native/views';
import type { Phone } from './phone';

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

function drawWords(view: View, outer: Place): string {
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
    .map(
      (line, index) =>
        `<text x="${x + width * part}" y="${y + (index * height + height / 2 + size * 0.36) * scale}" ` +
        `font-size="${size * scale}" font-weight="${weight}" text-anchor="${anchor}" fill="${colourOf(colour)}">` +
        `${escaped(line.text)}</text>`,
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

/** Writes a rough PNG of the phone's screen to `file`: boxes, texts and pictures. */
export async function draw(phone: Phone, file: string): Promise<void> {
  const { window } = phone;
  const { width, height } = window.size;
  const clips: string[] = [];

  const paint = async (view: View, outer?: Place): Promise<string> => {
    const props = window.propsOf(view);
    const opacity = Number(props.opacity ?? 1);
    if (props.display === 'none' || opacity === 0) return '';
    const place = window.placeIn(outer, view);
    const { x, y, width: w, height: h, scale } = place;
    if (scale <= 0) return '';
    const radius = Math.min(Number(props.borderRadius ?? 0) * scale, w / 2, h / 2);
    const box = `x="${x}" y="${y}" width="${w}" height="${h}" rx="${radius}"`;
    const line = Number(props.borderWidth ?? 0);
    let drawn = '';
    if (props.backgroundColor != null || line)
      drawn += `<rect ${box} fill="${colourOf(props.backgroundColor)}" stroke="${colourOf(props.borderColor)}" stroke-width="${line}"/>`;
    const colors = props.colors as number[] | undefined;
    if (colors) drawn += `<rect ${box} fill="${colourOf(colors[Math.floor(colors.length / 2)])}"/>`;
    const [source] = [props.source ?? props.src].flat() as Source[];
    if (source?.uri && w > 0 && h > 0) {
      const content = await contentOf(phone, source.uri);
      const fit = props.contentFit === 'contain' || props.resizeMode === 'contain' ? 'meet' : 'slice';
      const kind = content?.[0] === 0xff ? 'jpeg' : 'png';
      drawn += content
        ? `<image ${box} preserveAspectRatio="xMidYMid ${fit}" href="data:image/${kind};base64,${content.toString('base64')}"/>`
        : `<rect ${box} fill="rgba(128,128,128,0.4)"/>`;
    }
    if (view.name === 'RCTText' || isField(view)) drawn += drawWords(view, place);
    else for (const child of view.children) drawn += await paint(child, place);
    if (props.overflow === 'hidden' || isScroller(view)) {
      clips.push(`<clipPath id="c${clips.length}"><rect ${box}/></clipPath>`);
      drawn = `<g clip-path="url(#c${clips.length - 1})">${drawn}</g>`;
    }
    return opacity < 1 ? `<g opacity="${opacity}">${drawn}</g>` : drawn;
  };

  window.arrange();
  const drawn = (await Promise.all(window.roots.map((root) => paint(root)))).join('');
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="Noto Sans CJK SC">` +
    `<defs>${clips.join('')}</defs><rect width="100%" height="100%"/>${drawn}</svg>`;
  writeFileSync(file, new Resvg(svg, { fitTo: { mode: 'zoom', value: 2 } }).render().asPng());
}
