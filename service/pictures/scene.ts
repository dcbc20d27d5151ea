import { randomFor } from './random';

type Random = ReturnType<typeof randomFor>;

export const sceneWidth = 900;
export const sceneHeight = 1200;

const skies = [
  ['#1b2a4a', '#c9677a', '#f8c27d'],
  ['#6aa6d6', '#bfe0f0', '#fdf3df'],
  ['#2a2350', '#7a4b91', '#f09a7c'],
  ['#f3b58f', '#f8d7b5', '#fff2dc'],
  ['#0f1b33', '#24406b', '#5b86a8'],
  ['#8fc7c2', '#d7ece2', '#fff7e6'],
];

const ridge = ({ between }: Random, height: number, rough: number) => {
  const steps = 12;
  const points = Array.from({ length: steps + 1 }, (_, step) => [
    (sceneWidth / steps) * step,
    height + between(-rough, rough),
  ]);
  const curve = points
    .slice(1)
    .map(([x, y], index) => {
      const [lastX, lastY] = points[index];
      return `C${lastX + 35} ${lastY} ${x - 35} ${y} ${x} ${y}`;
    })
    .join('');
  return `M0 ${points[0][1]}${curve}V${sceneHeight}H0Z`;
};

const hills = (random: Random, [dark, middle]: string[]) =>
  [640, 740, 860, 990]
    .map((height, layer) => {
      const shade = 0.35 + layer * 0.2;
      return `<path d="${ridge(random, height, 90 - layer * 15)}" fill="${layer < 2 ? middle : dark}" opacity="${shade}"/>`;
    })
    .join('');

const sea = ({ between }: Random, [dark, middle]: string[], sun: number) => {
  const glitter = Array.from({ length: 46 }, () => {
    const y = between(770, 1190);
    const width = between(20, 60) + (y - 760) / 4;
    const x = sun + between(-1, 1) * (60 + (y - 760) / 3) - width / 2;
    return `<rect x="${x}" y="${y}" width="${width}" height="5" rx="3" opacity="${between(0.2, 0.7)}"/>`;
  }).join('');
  return `<rect y="760" width="900" height="440" fill="${middle}"/><rect y="760" width="900" height="440" fill="${dark}" opacity=".45"/>
    <g fill="#fff3d6">${glitter}</g>
    <path d="M${sun - 260} 800l26 26h92l24 -26zm66 -6v-120q70 50 62 112z" fill="#fff" opacity=".9"/>`;
};

const city = ({ between, next }: Random, [dark]: string[]) => {
  let towers = '';
  for (let x = -20; x < sceneWidth; ) {
    const width = between(60, 130);
    const top = between(420, 860);
    towers += `<rect x="${x}" y="${top}" width="${width}" height="800" fill="${dark}" opacity="${between(0.75, 1)}"/>`;
    for (let y = top + 24; y < 1180; y += 34)
      for (let window = x + 12; window < x + width - 18; window += 24)
        if (next() < 0.45)
          towers += `<rect x="${window}" y="${y}" width="11" height="16" fill="#ffdf9a" opacity="${between(0.5, 1)}"/>`;
    x += width + between(2, 14);
  }
  return towers;
};

const flowers = ({ between, pick }: Random) => {
  const petals = ['#e8707a', '#f4a7a0', '#f7d08a', '#fff4ea', '#c58bd1'];
  const blooms = Array.from({ length: 15 }, () => {
    const [x, y, size] = [between(230, 670), between(330, 690), between(34, 62)];
    const colour = pick(petals);
    const leaves = Array.from(
      { length: 7 },
      (_, leaf) =>
        `<ellipse cx="${x}" cy="${y - size * 0.62}" rx="${size * 0.36}" ry="${size * 0.62}" transform="rotate(${leaf * 51.4} ${x} ${y})"/>`,
    ).join('');
    return `<path d="M${x} ${y}Q${(x + 450) / 2} ${y + 160} 450 860" stroke="#4c7a56" stroke-width="8" fill="none"/><g fill="${colour}" stroke="#0002" stroke-width="2">${leaves}</g><circle cx="${x}" cy="${y}" r="${size * 0.3}" fill="#6b4428"/>`;
  }).join('');
  return `<rect y="980" width="900" height="220" fill="#8b5e3f"/><rect y="980" width="900" height="14" fill="#fff" opacity=".2"/>
    ${blooms}<path d="M350 800H550L570 1010Q570 1070 450 1070T330 1010Z" fill="#f2eee6"/><path d="M500 800H550L570 1010Q570 1070 470 1070 520 1000 500 800Z" fill="#000" opacity=".1"/>`;
};

/** A picture for an album or a post. `moment`, from 0 to 1, lets the sun go down: frames of a short film. */
export function scene(seed: string, moment = 0): string {
  const random = randomFor(seed);
  const sky = random.pick(skies);
  const kind = random.pick(['hills', 'sea', 'city', 'flowers'] as const);
  const sun = random.between(300, 700);
  const height = random.between(260, 480) + moment * 360;
  const below = { hills, sea, city, flowers }[kind](random, sky, sun);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${sceneWidth} ${sceneHeight}">
    <defs>
      <linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset=".42" stop-color="${sky[1]}"/><stop offset=".68" stop-color="${sky[2]}"/></linearGradient>
      <radialGradient id="glow"><stop stop-color="#fff6dd" stop-opacity=".8"/><stop offset="1" stop-color="#fff6dd" stop-opacity="0"/></radialGradient>
    </defs>
    <rect width="900" height="1200" fill="url(#sky)"/>
    ${kind === 'flowers' ? '' : `<circle cx="${sun}" cy="${height}" r="230" fill="url(#glow)"/><circle cx="${sun}" cy="${height}" r="58" fill="#fff6dd"/>`}
    ${below}
  </svg>`;
}
