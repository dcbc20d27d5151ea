import { randomFor } from './random';

const skins = [
  ['#f6d3b8', '#e8b594'],
  ['#f1c6a3', '#dfa47c'],
  ['#fadfc9', '#eec1a2'],
  ['#d9a37a', '#c0855b'],
  ['#a8714b', '#8d5a38'],
];
const darkHair = ['#231c1f', '#2e2523', '#3a2a25', '#1c1a22'];
const lightHair = ['#6b4226', '#a86b32', '#c99a52', '#8c3b24', '#4a3024', '#b9b1a8'];
const grounds = [
  ['#f7c7a3', '#e98f7d'],
  ['#b9d8e8', '#6fa3c8'],
  ['#cfe3c4', '#7fae8a'],
  ['#e5cdea', '#a984c2'],
  ['#f6dd9c', '#e3a857'],
  ['#c6d0ee', '#7383bd'],
  ['#f3c6cf', '#cf7d93'],
  ['#bfe0dc', '#5f9d9b'],
];
const clothes = ['#27364d', '#7c2f3b', '#e9e4da', '#39594b', '#c98a4b', '#4b3f63', '#d8a7a1', '#20242b'];

/**
 * Each hairstyle has two paths: behind the head, and in front of the forehead. The head is an oval around
 * (200, 178).
 */
const womensHair = [
  // long, straight hair
  [
    'M118 180C108 80 150 52 202 52S294 82 284 182L296 330H104Z',
    'M128 172C126 108 158 84 196 84 186 122 158 150 128 172ZM196 84C240 80 274 112 272 176 246 158 212 128 196 84Z',
  ],
  // a bob haircut
  [
    'M116 186C104 84 148 50 200 50S296 84 284 186C290 224 278 250 256 256H144C122 250 110 224 116 186Z',
    'M126 182C120 110 156 82 200 82S280 110 274 182C266 150 250 134 200 132S134 150 126 182Z',
  ],
  // hair in a bun
  [
    'M164 62A38 34 0 1 1 236 62C270 76 282 120 278 184H122C118 120 130 76 164 62Z',
    'M128 168C128 110 160 80 200 80S272 110 272 168C258 128 232 108 200 108S142 128 128 168Z',
  ],
  // wavy hair
  [
    'M112 190C92 96 144 46 204 48S306 98 290 186C314 214 292 240 304 268S288 330 262 322L246 190H156L140 322C112 332 84 300 98 268S88 214 112 190Z',
    'M126 176C122 106 160 76 214 82 190 116 158 128 126 176ZM214 82C252 84 278 116 274 178 262 140 240 112 214 82Z',
  ],
  // hair tied at one side
  [
    'M118 180C108 82 150 52 200 52S292 82 282 180C318 214 314 286 280 330 262 296 266 236 252 196H148Z',
    'M126 174C124 108 162 80 226 84 214 116 176 128 150 134 138 146 130 160 126 174ZM226 84C258 94 276 126 273 176 266 144 250 112 226 84Z',
  ],
];
const mensHair = [
  // parted hair
  [
    'M122 176C112 86 150 58 202 56S290 90 278 176Z',
    'M126 160C120 100 150 74 178 76 214 66 276 76 275 160 266 134 252 122 236 118 206 124 182 118 166 106 150 118 136 134 126 160Z',
  ],
  // curly hair
  [
    'M120 172C100 150 116 118 128 112 124 84 152 66 168 70 182 48 220 48 232 68 256 62 280 86 272 112 290 124 296 152 280 172Z',
    'M128 150C130 126 142 122 152 124 158 108 178 106 188 114 200 102 220 104 226 114 242 108 256 116 258 128 268 132 272 142 272 152 284 110 250 72 200 74S118 112 128 150Z',
  ],
  // short hair
  [
    'M124 168C116 92 154 66 200 66S284 92 276 168Z',
    'M127 160C124 108 156 84 200 84S276 108 273 160C268 136 258 120 244 114H156C142 120 132 136 127 160Z',
  ],
  // hair brushed back
  [
    'M120 172C106 84 146 44 206 48S296 92 280 172Z',
    'M127 164C122 112 142 78 204 72S278 120 273 164C266 132 254 116 230 108 196 100 164 104 148 116 138 128 130 142 127 164Z',
  ],
];

export function portrait(seed: string, gender: number | null, eastern: boolean): string {
  const { pick, next, between } = randomFor(seed);
  const woman = gender !== 1;
  const [ground, shade] = pick(grounds);
  const [skin, shadow] = pick(eastern ? skins.slice(0, 3) : skins);
  const hair = pick(eastern || skin === skins[4][0] ? darkHair : [...darkHair, ...lightHair]);
  const [behind, front] = pick(woman ? womensHair : mensHair);
  const cloth = pick(clothes);
  const lips = woman ? pick(['#c4525c', '#b8434a', '#cf6a63']) : shadow;
  const iris = eastern ? '#33231d' : pick(['#33231d', '#4b6a7c', '#5b6b3d', '#5a3a22']);
  const turn = between(-3, 3);

  const eyes = [168, 232]
    .map(
      (x) => `<path d="M${x - 15} 184q15 -15 30 0q-15 9 -30 0z" fill="#fff"/>
      <circle cx="${x}" cy="181" r="7" fill="${iris}"/>
      <circle cx="${x + 2}" cy="179" r="2" fill="#fff"/>
      <path d="M${x - 16} 184q16 -17 32 0" fill="none" stroke="#2a1d1b" stroke-width="${woman ? 4 : 3}" stroke-linecap="round"/>
      <path d="M${x - 17} 163q17 -11 34 -1" fill="none" stroke="${hair}" stroke-width="${woman ? 4 : 7}" stroke-linecap="round"/>`,
    )
    .join('');
  const glasses =
    next() < 0.2
      ? `<g fill="none" stroke="#2b2a33" stroke-width="4"><circle cx="168" cy="183" r="25"/><circle cx="232" cy="183" r="25"/><path d="M193 180q7 -6 14 0"/></g>`
      : '';
  const beard =
    !woman && next() < 0.35
      ? `<path d="M130 204C132 262 168 284 200 284S268 262 270 204C262 232 244 232 226 226 212 222 188 222 174 226 156 232 138 232 130 204Z" fill="${hair}" opacity=".9"/>`
      : '';
  const earrings =
    woman && next() < 0.5
      ? '<circle cx="126" cy="218" r="5" fill="#e8c26a"/><circle cx="274" cy="218" r="5" fill="#e8c26a"/>'
      : '';
  const collar = woman
    ? `<path d="M150 300Q200 356 250 300L262 312Q200 384 138 312Z" fill="#fff" opacity=".25"/>`
    : `<path d="M156 298L200 350 244 298 262 316 218 372 200 352 182 372 138 316Z" fill="#fff" opacity=".85"/>`;

  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400" width="400" height="400">
    <defs>
      <linearGradient id="ground" x1="0" y1="0" x2=".4" y2="1"><stop stop-color="${ground}"/><stop offset="1" stop-color="${shade}"/></linearGradient>
      <linearGradient id="skin" x1="0" y1="0" x2="1" y2=".6"><stop offset=".4" stop-color="${skin}"/><stop offset="1" stop-color="${shadow}"/></linearGradient>
    </defs>
    <rect width="400" height="400" fill="url(#ground)"/>
    <circle cx="${between(40, 360)}" cy="${between(60, 160)}" r="${between(60, 130)}" fill="#fff" opacity=".16"/>
    <g transform="rotate(${turn} 200 400) translate(0 14)">
      <path d="${behind}" fill="${hair}"/>
      <path d="M40 420C44 330 112 314 160 300L200 330 240 300C288 314 356 330 360 420Z" fill="${cloth}"/>
      <path d="M168 240H232V300Q200 340 168 300Z" fill="${shadow}"/>
      ${collar}
      <ellipse cx="128" cy="196" rx="11" ry="18" fill="${shadow}"/><ellipse cx="272" cy="196" rx="11" ry="18" fill="${shadow}"/>
      <path d="M128 170C128 106 162 84 200 84S272 106 272 170C272 236 236 274 200 274S128 236 128 170Z" fill="url(#skin)"/>
      ${beard}
      ${eyes}
      <path d="M200 188Q208 212 198 216" fill="none" stroke="${shadow}" stroke-width="4" stroke-linecap="round"/>
      <path d="M180 239Q200 ${beard ? 250 : between(250, 258)} 220 239Q200 ${between(236, 243)} 180 239Z" fill="${lips}"/>
      ${woman ? `<g fill="#ec7f78" opacity=".22"><circle cx="150" cy="214" r="15"/><circle cx="250" cy="214" r="15"/></g>` : ''}
      <path d="${front}" fill="${hair}"/>
      ${glasses}${earrings}
    </g>
  </svg>`;
}
