import { at, type Drawing, dim, inset, put, seededRandom, stack } from '../draw';
import { gradient, ink, lamp, metal, type Paint } from '../paint';
import { figure } from '../recipes/figure';
import { badge, icon, tick } from '../recipes/icon';
import { darkCard, evening, goldButton, silk, veil } from '../recipes/panel';
import { word } from '../recipes/word';
import { disc, dust, rect, ring, shape, sparkles } from '../shapes';
import { folder } from './types';

/** A row of houses along the lower edge, some of their windows lit. */
const houses =
  (seed: number, colour: string, tallest: number, lit: number): Drawing =>
  ({ width, height }) => {
    const roll = seededRandom(seed);
    const parts: string[] = [];
    for (let x = -roll() * 20; x < width; ) {
      const w = 22 + roll() * 26;
      const h = tallest * (0.45 + roll() * 0.55);
      const y = height - h;
      const roof = roll();
      const top =
        roof > 0.75 ? `L${x + w / 2} ${y - 12}` : roof > 0.55 ? `V${y - 8}H${x + w * 0.6}V${y}` : '';
      parts.push(`<path fill="${colour}" d="M${x} ${height}V${y}${top}L${x + w} ${y}V${height}Z"/>`);
      for (let wy = y + 8; wy < height - 4; wy += 10) {
        for (let wx = x + 5; wx < x + w - 6; wx += 8) {
          if (roll() < lit)
            parts.push(
              `<rect x="${wx.toFixed(1)}" y="${wy.toFixed(1)}" width="3.4" height="4.8" rx=".6" fill="#ffd98a" opacity="${(0.35 + roll() * 0.6).toFixed(2)}"/>`,
            );
        }
      }
      x += w + roll() * 3;
    }
    return parts.join('');
  };

/** The town in which the clubs meet, after sunset. */
const skyline = (seed: number): Drawing =>
  stack(
    rect(gradient(['#17161c', '#2d2620', '#7a5a2c'])),
    rect(lamp('#ffcf7a', 0.55, [0.7, 1, 0.7])),
    dust('#f6e3ad', 26, { seed, from: 0.3, to: 1 }),
    houses(seed + 3, '#3a2f22', 74, 0.1),
    houses(seed + 9, '#14120f', 52, 0.3),
  );

const clubLogo = (ground: Paint, line: Paint): Drawing =>
  stack(
    shape(
      ground,
      (w, h) =>
        `M${w / 2} 0C${w * 0.72} ${h * 0.1} ${w * 0.9} ${h * 0.12} ${w} ${h * 0.14}V${h * 0.52}C${w} ${h * 0.8} ${w * 0.72} ${h * 0.93} ${w / 2} ${h}C${w * 0.28} ${h * 0.93} 0 ${h * 0.8} 0 ${h * 0.52}V${h * 0.14}C${w * 0.1} ${h * 0.12} ${w * 0.28} ${h * 0.1} ${w / 2} 0Z`,
    ),
    at(0.22, 0.24, 0.56, 0.48, icon('users-round', line, { weight: 1.8 })),
  );

const taskGround = (name: string, seed: number): Drawing =>
  stack(
    evening({ light: [0.85, 0.2], seed, glow: 0.45 }),
    at(0.68, 0.16, 0.28, 0.7, dim(0.16, icon(name, ink.gold, { weight: 3 }))),
    silk(metal.gold, 0.1),
  );

/** The face of a truth-or-dare card. */
export const playingCard = (from: string, to: string, sign: Drawing): Drawing =>
  stack(
    rect(gradient([from, to], 70), { radius: 14 }),
    inset(7, rect('none', { radius: 9, stroke: metal.gold, weight: 1.2 })),
    inset(10.5, rect('none', { radius: 7, stroke: 'rgba(246,227,173,.35)', weight: 0.6 })),
    at(0.32, 0.46, 0.36, 0.26, dim(0.09, sign)),
    sparkles('#f6e3ad', [
      [0.16, 0.12, 0.08],
      [0.84, 0.12, 0.08],
      [0.16, 0.9, 0.08],
      [0.84, 0.9, 0.08],
    ]),
  );

const superLabel: Drawing = stack(
  rect(metal.sun, { radius: 4 }),
  at(0.07, 0.18, 0.2, 0.64, icon('crown', ink.brown, { weight: 1.2, fill: true })),
  at(0.32, 0.24, 0.62, 0.52, word('SUPER', ink.brown)),
);

/** A super club's frame: gold around the square with its members' avatars, a crown above it. */
const clubFrame: Drawing = stack(
  put(0, 9, 50, 50, rect('none', { radius: 7, stroke: metal.sun, weight: 2.4 })),
  put(16, 0, 18, 13, icon('crown', metal.sun, { weight: 1.2, fill: true })),
);

const person = dim(0.5, icon('user-round', ink.white, { weight: 1, fill: true }));

export const club = [
  folder('club', {
    myclub_bg: [375, 166, skyline(2), 'myclub-bg.png', { scale: 2 }],
    icon_yellow_add: [20, 20, icon('plus', ink.gold, { weight: 2, pad: 1.5 }), 'add-yellow-icon.png'],
    club_main_bg: [375, 812, stack(skyline(3), veil(0.2, 0.5)), 'club-bg.jpg', { scale: 2 }],
    club_cup: [60, 60, figure('trophy')],
    my_club_bg: 'myclub_bg',
    club_tip_icon: [16, 16, icon('info', ink.gold, { weight: 1.4 })],
    add_gold_icon: 'icon_yellow_add',
    join_club_Bg: [375, 240, skyline(5), 'join_club_Bg.jpg', { scale: 2 }],
    icon_input_cancel: [16, 16, badge('x', ink.white, ink.mist, { share: 0.44 }), 'club-search-icon.png'],
    icon_club_add: [18, 18, icon('plus', ink.grey, { weight: 1.6 })],
    icon_club_minus: [18, 18, icon('minus', ink.grey, { weight: 1.6 })],
    tomarrow_task_picture_bg: [
      345,
      130,
      taskGround('image', 6),
      'tomarrow_task_picture_bg.jpg',
      { scale: 2 },
    ],
    tomarrow_task_video_bg: [345, 130, taskGround('video', 7), 'tomarrow_task_video_bg.jpg', { scale: 2 }],
    club_lead_arrow: [8, 14, icon('chevron-right', ink.gold, { weight: 1.8 })],
    _error: [18, 18, badge('x', ink.white, metal.rose, { share: 0.42 })],
    _choosely: [18, 18, tick(metal.softGold)],
    _noChoose: [18, 18, ring(ink.mist, 1.2)],
    clubRightIcon: [8, 14, icon('chevron-right', ink.mist, { weight: 1.8 }), 'right.png'],
    clubGameBg: [
      375,
      812,
      stack(
        rect(gradient(['#2c2030', '#171318', '#121212'])),
        rect(lamp('#d9b46a', 0.35, [0.5, 0.3, 0.6])),
        dust('#f0d79a', 34, { seed: 17 }),
      ),
      undefined,
      { scale: 1.5 },
    ],
    redPacketTopIcon: [14, 12, icon('crown', metal.sun, { weight: 1.2, fill: true }), 'topIcon.png'],
    clubHeaderBg: [375, 190, skyline(9), 'clubHeaderBg.jpg', { scale: 2 }],
    clubNoti: [20, 20, icon('bell', ink.white)],
    clubAdd: [20, 20, icon('circle-plus', ink.white)],
    placeholderImage: [
      50,
      50,
      stack(rect(gradient(['#4a4640', '#2b2a29'], 60)), at(0.24, 0.2, 0.52, 0.6, person)),
    ],
    clubConcenientAdd: [20, 20, badge('plus', ink.white, metal.softGold, { share: 0.5 })],
    packetEdit: [12, 12, icon('pencil', ink.gold, { weight: 1.2 })],
    taskLikeIcon: [11, 9, icon('heart', ink.bronze, { weight: 1, fill: true })],
    club_message_chat_arrow: [8, 14, icon('chevron-right', ink.grey, { weight: 1.8 })],
    club_avatar_border: [50, 59, clubFrame],
    nikeYellowIcon: [24, 18, icon('check', metal.sun, { weight: 3 })],
    privateClubBg: [
      280,
      160,
      stack(
        darkCard(10),
        at(0.38, 0.18, 0.24, 0.4, icon('lock-keyhole', metal.gold, { weight: 2.4 })),
        dust('#f0d79a', 14, { seed: 3 }),
      ),
    ],
    superClubIcon: [50, 17, superLabel],
    superClubLogo: [40, 40, stack(clubLogo(metal.softGold, ink.coal))],
    normalClubLogo: [40, 40, clubLogo(gradient(['#55524c', '#2f2d2a']), '#e6e2d8')],
    updateClubBg: [315, 48, goldButton(), 'super_club_button.png'],
    superApplyVideoIcon: [
      90,
      90,
      stack(
        dim(0.16, disc(ink.gold)),
        at(0.12, 0.12, 0.76, 0.76, disc(metal.night, metal.gold, 1.4)),
        at(0.31, 0.36, 0.38, 0.28, icon('video', metal.gold, { weight: 2.6 })),
      ),
      'super_apply_video.png',
    ],
    super_club_mask: [375, 200, veil(0, 0.85), undefined, { scale: 1 }],
    adventure_bg: [230, 326, playingCard('#7a2436', '#2c1118', figure('fire'))],
    chat_footer_mask: [375, 220, rect('rgba(0,0,0,.62)'), undefined, { scale: 1 }],
    adventure_icon_mask: [
      52,
      52,
      stack(disc(metal.softGold), at(0.27, 0.27, 0.46, 0.46, icon('dices', ink.coal, { weight: 2 }))),
    ],
  }),
];
