import { art, at, type Drawing, dim, put, stack } from '../draw';
import { gradient, ink, lamp, metal, type Paint } from '../paint';
import { goldenNight, sample } from '../recipes/clip';
import { figure } from '../recipes/figure';
import { gem } from '../recipes/gem';
import { badge, icon, playMark, tick } from '../recipes/icon';
import { raven } from '../recipes/mark';
import { circular, evening, glow, rounded, silk } from '../recipes/panel';
import { portrait } from '../recipes/portrait';
import { word } from '../recipes/word';
import { disc, dust, rect, ring } from '../shapes';
import { type Entry, folder } from './types';

/** The colours of the three membership cards. `sign` is the colour of the logo and the words. */
const grades = {
  black: {
    ground: gradient(['#3a352c', '#1c1a17', '#0f0e0d'], 50),
    rim: metal.gold,
    sign: metal.gold,
    light: '#d9b46a',
    name: 'BLACK',
  },
  gold: {
    ground: gradient(['#fbeab8', '#e2bd6c', '#b98a35'], 50),
    rim: gradient(['#fff6dc', '#b98a35'], 50),
    sign: gradient(['#8a6322', '#5a3c10'], 60),
    light: '#ffffff',
    name: 'GOLD',
  },
  silver: {
    ground: gradient(['#f6f8fa', '#cfd6dd', '#98a5b1'], 50),
    rim: gradient(['#ffffff', '#98a5b1'], 50),
    sign: gradient(['#5f6c78', '#3b444d'], 60),
    light: '#ffffff',
    name: 'SILVER',
  },
} as const;
type Grade = keyof typeof grades;

/**
 * A membership card. The app writes the diamonds at the upper left and the price at the lower right, so the
 * logo is at the upper right and the name at the lower left.
 */
const membershipCard = (grade: Grade): Drawing => {
  const { ground, rim, sign, light, name } = grades[grade];
  return stack(
    rounded(
      12,
      stack(
        rect(ground),
        silk(light, grade === 'black' ? 0.13 : 0.3),
        at(0.42, 0.1, 0.9, 1.2, dim(0.07, raven(sign, 'none'))),
        dust(light, 18, { seed: 5, to: 1.1 }),
      ),
    ),
    rect('none', { radius: 12, stroke: rim, weight: 1.2 }),
    at(0.78, 0.09, 0.15, 0.24, raven(sign, grade === 'black' ? ink.night : '#f3e6c8')),
    at(0.07, 0.72, 0.34, 0.085, word(name, sign, { face: 'serif', align: 'left', spacing: 26 })),
    at(0.07, 0.85, 0.34, 0.045, word('CORVIDA MEMBER', sign, { align: 'left', spacing: 18 })),
  );
};
const plainCard = (grade: Grade, file?: string): Entry => [
  282,
  178,
  stack(
    rect(grades[grade].ground, { radius: 12, stroke: grades[grade].rim, weight: 1.2 }),
    silk(grades[grade].light, 0.12),
  ),
  file,
];

/** The label below a card. It says that only members with that card get the services. */
const shareSign = (grade: Grade, text: string): Drawing =>
  stack(
    rect('rgba(217,180,106,.14)', { radius: 99, stroke: ink.gold, weight: 0.8 }),
    put(14, 7, 22, 14, rect(grades[grade].ground, { radius: 2, stroke: grades[grade].rim, weight: 0.8 })),
    put(44, 7, 78, 14, word(text, ink.gold, { align: 'left', spacing: 6 })),
  );

/**
 * A service for members with a card: a picture with its name below. The app writes at the top what the
 * service is worth.
 */
const service = (name: string, text: string, light = '#d9b46a'): Entry => [
  105,
  84,
  stack(
    rect(gradient(['#35302a', '#1c1a17'], 70), { radius: 8 }),
    rect(lamp(light, 0.34, [0.5, 0.3, 0.6]), { radius: 8 }),
    at(0.3, 0.24, 0.4, 0.42, figure(name)),
    at(0.06, 0.74, 0.88, 0.14, word(text, '#f6e3ad')),
  ),
];
const privilege = (name: string): Entry => [
  44,
  44,
  stack(ring(metal.gold, 1.2), at(0.27, 0.27, 0.46, 0.46, icon(name, metal.gold, { weight: 1.7 }))),
];

/** The large icon above a message that fills the page. */
const notice = (name: string, paint: Paint = metal.gold): Drawing =>
  stack(
    glow(ink.gold, 0.22),
    at(0.16, 0.16, 0.68, 0.68, disc(metal.night, paint, 1.4)),
    at(0.34, 0.34, 0.32, 0.32, icon(name, paint, { weight: 2.6 })),
  );

/** A portrait as a good verification photo shows it: one face, much light, nothing in front. */
const goodPhoto: Drawing = stack(
  rect(gradient(['#8d7a63', '#4d4236', '#2b2620'])),
  rect(lamp('#ffe9c0', 0.7, [0.7, 0.2, 0.6])),
  put(37, 20, 300, 400, portrait('woman')),
  at(
    0.13,
    0.12,
    0.74,
    0.76,
    ({ width: w, height: h }) =>
      `<path d="M0 26V0H26M${w - 26} 0H${w}V26M${w} ${h - 26}V${h}H${w - 26}M26 ${h}H0V${h - 26}" fill="none" stroke="#fff" stroke-width="2.400" opacity=".85"/>`,
  ),
);

const likeStamp = stack(
  art(
    42,
    38,
    `<path d="M21 35C8 26 3 19 3 12.500 3 6.500 7.500 3 12 3c4 0 7 2.500 9 6 2-3.500 5-6 9-6 4.500 0 9 3.500 9 9.500C39 19 34 26 21 35Z" fill="${metal.rose}" stroke="#fff" stroke-width="2"/>`,
  ),
);

export const register = [
  folder('register', {
    choose_girl_card_unlike: [
      34,
      34,
      badge('x', ink.white, gradient(['#8d8d8d', '#5f5f5f']), { share: 0.42, weight: 3 }),
    ],
    choose_girl_card_like: [42, 38, likeStamp],
    sliver_card_bg: plainCard('silver', 'silverCardBg.png'),
    gold_card_bg: plainCard('gold'),
    black_card_bg: plainCard('black'),
    card_video_play: [60, 60, playMark],
    card_video_pause: [
      60,
      60,
      stack(
        disc('rgba(0,0,0,.38)', 'rgba(255,255,255,.92)', 1.4),
        at(0.34, 0.32, 0.32, 0.36, icon('pause', ink.white, { fill: true, weight: 1 })),
      ),
    ],
    no_more_user: [150, 150, notice('users-round')],
    network_error: [150, 150, notice('wifi-off')],
    audit_rejected: [120, 120, notice('user-round-x', metal.rose)],
    quick_wait: [120, 120, notice('hourglass')],
    photo_round: [8, 14, icon('chevron-right', ink.mist, { weight: 1.6 })],
    arrow_right_grey_icon: [12, 12, icon('chevron-right', '#9b9b9b', { weight: 1.6, pad: 1 }), 'right.png'],
    boy_video: [240, 320, sample('man'), 'boy.mp4', { scale: 2, seconds: 5 }],
    register_genderbg: [
      180,
      72,
      stack(
        rect('rgba(255,255,255,.1)', { radius: 99, stroke: 'rgba(217,180,106,.5)', weight: 1 }),
        at(0.12, 0.27, 0.2, 0.46, dim(0.4, icon('mars', ink.white, { weight: 2 }))),
        at(0.68, 0.27, 0.2, 0.46, dim(0.4, icon('venus', ink.white, { weight: 2 }))),
      ),
      'genderbg.png',
    ],
    register_man_hover: [
      64,
      64,
      stack(disc(metal.softGold), circular(at(-0.1, 0.02, 1.2, 1.6, portrait('man')))),
      'man_hover.png',
    ],
    register_female_hover: [
      64,
      64,
      stack(disc(metal.softGold), circular(at(-0.1, 0.02, 1.2, 1.6, portrait('woman')))),
      'female_hover.png',
    ],
    register_people: [
      30,
      30,
      icon('user-round', ink.gold, { weight: 1.4, fill: true, pad: 2 }),
      'people.png',
    ],
    register_bg2: [
      375,
      812,
      stack(
        evening({ light: [0.5, 0.28], seed: 81, glow: 0.5, dots: 50 }),
        put(67, 130, 240, 240, dim(0.14, raven())),
        at(0, 0.66, 1, 0.34, silk(metal.gold, 0.1)),
      ),
      'bg2.jpg',
      { scale: 2 },
    ],
    register_success: [30, 30, tick(metal.softGold), 'success.png'],
    register_gift: [
      30,
      30,
      stack(disc(metal.softGold), at(0.22, 0.2, 0.56, 0.56, figure('wrapped-gift'))),
      'gift.png',
    ],
    register_beautiful: [375, 400, goodPhoto, 'beautiful.png', { scale: 2 }],
    register_close: [22, 22, badge('x', ink.white, 'rgba(0,0,0,.6)', { share: 0.42 }), 'close.png'],
    register_Slice: [
      144,
      191,
      stack(
        rect('rgba(255,255,255,.06)', { radius: 10, stroke: 'rgba(217,180,106,.55)', weight: 1 }),
        at(0.4, 0.4, 0.2, 0.2, icon('plus', ink.gold, { weight: 2 })),
      ),
      'Slice.png',
    ],
    activateBlackCard: [305, 193, membershipCard('black')],
    activateGoldCard: [305, 193, membershipCard('gold')],
    activateSilverCard: [305, 193, membershipCard('silver')],
    vipCodeBg: [
      375,
      812,
      stack(
        evening({ light: [0.15, 0.1], seed: 83, glow: 0.45 }),
        at(0, 0.66, 1, 0.34, silk(metal.gold, 0.08)),
      ),
      undefined,
      { scale: 1.5 },
    ],
    blackCardD: [16, 14, gem()],
    goldCardD: [16, 14, gem('night')],
    silverCardD: [16, 14, gem('silver')],
    goldPackage: [16, 16, icon('package', ink.gold, { weight: 1.4 })],
    serviceBoat: service('motor-boat', '豪华游艇', '#6fa8d8'),
    serviceDisney: service('ferris-wheel', '主题乐园', '#d886b8'),
    serviceFish: service('fish', '海鲜礼盒', '#6fc0c8'),
    serviceManager: service('bellhop-bell', '私人管家'),
    serviceVipRoom: service('couch-and-lamp', '机场贵宾厅'),
    serviceWineShop: service('hotel', '高级酒店', '#8d9bd8'),
    serviceOnceBoat: service('motor-boat', '豪华游艇一次', '#6fa8d8'),
    serviceOneFish: service('fish', '海鲜礼盒一份', '#6fc0c8'),
    serviceTwoDisney: service('ferris-wheel', '主题乐园两位', '#d886b8'),
    blackShare: [134, 28, shareSign('black', '黑卡会员专享')],
    goldShare: [134, 28, shareSign('gold', '金卡会员专享')],
    silverShare: [134, 28, shareSign('silver', '银卡会员专享')],
    ic_authority: privilege('calendar-heart'),
    ic_mysterious: privilege('hat-glasses'),
    ic_restaurant: privilege('utensils'),
    ic_ticket: privilege('ticket'),
    ic_trip: privilege('plane'),
    ic_WineShop: privilege('hotel'),
  }),
  folder('signIn', {
    hotBg: [
      375,
      812,
      stack(evening({ light: [0.5, 0.35], seed: 91, glow: 0.5, dots: 40 }), put(137, 190, 100, 100, raven())),
      'download-background.jpg',
      { scale: 2 },
    ],
    hotLineBlack: [
      285,
      10,
      rect('#0f0e0d', { radius: 5, stroke: 'rgba(217,180,106,.4)', weight: 0.6 }),
      'black-update-line-icon.png',
    ],
    hotLineYellow: [
      285,
      6,
      rect(gradient(['#b18b3e', '#ecc752', '#fff3c4'], 0), { radius: 3 }),
      'yellow-line-update-icon.png',
    ],
    bg_video: [376, 812, goldenNight, 'background.mp4', { scale: 1, seconds: 8 }],
    login_title: [
      220,
      92,
      stack(
        at(0.36, 0, 0.28, 0.6, raven()),
        at(0, 0.68, 1, 0.3, word('CORVIDA', metal.gold, { face: 'serif', spacing: 34 })),
      ),
    ],
    mobileClose: [
      18,
      18,
      badge('x', ink.white, 'rgba(255,255,255,.28)', { share: 0.42 }),
      'moblie_close.png',
    ],
  }),
];
