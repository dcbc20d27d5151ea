import { art, at, type Drawing, dim, inset, put, stack } from '../draw';
import { gradient, ink, lamp, metal, type Paint } from '../paint';
import { snowBank } from '../recipes/frame';
import { badge, icon, playMark, sketch, tick } from '../recipes/icon';
import { packet } from '../recipes/packet';
import { burst, circular, darkCard, evening, frameVeil, rounded, silk, veil } from '../recipes/panel';
import { word } from '../recipes/word';
import { disc, dust, rect, ring, shape, sparkles } from '../shapes';
import { type Entry, folder } from './types';

const crown = (paint: Paint, gem: string): Drawing =>
  art(
    41,
    30,
    `<path fill="${paint}" stroke="${paint}" stroke-width="1.5" stroke-linejoin="round" d="M5 25 2 8 12 14 20.5 2 29 14 39 8 36 25Z"/><rect x="5" y="26" width="31" height="3.5" rx="1.7" fill="${paint}"/><g fill="${gem}"><circle cx="20.5" cy="17.5" r="2.6"/><circle cx="11" cy="19" r="1.7"/><circle cx="30" cy="19" r="1.7"/></g>`,
  );
const placeCrown = (paint: Paint, place: string): Drawing =>
  stack(
    at(0.08, 0, 0.84, 0.62, crown(paint, 'rgba(0,0,0,0)')),
    at(0.3, 0.5, 0.4, 0.5, disc(ink.coal, paint, 1.2)),
    at(0.42, 0.62, 0.16, 0.26, word(place, paint)),
  );

const pin = (paint: string, width: number, height: number, file: string): Entry => [
  width,
  height,
  icon('map-pin', paint),
  file,
];

/** The avatar for a place in the ranking that nobody holds. */
const vacant = (line: Paint): Drawing =>
  stack(
    disc(metal.night, line, 1.6),
    at(0.28, 0.24, 0.44, 0.5, dim(0.6, icon('user-round', line, { weight: 2 }))),
  );

/** Half a card of a flip clock; the seam lies at the lower edge of the upper half. */
const flipCard = (upper: boolean, ground: Paint): Drawing =>
  stack(
    shape(ground, (w, h) =>
      upper
        ? `M0 ${h}V4Q0 0 4 0H${w - 4}Q${w} 0 ${w} 4V${h}Z`
        : `M0 0V${h - 4}Q0 ${h} 4 ${h}H${w - 4}Q${w} ${h} ${w} ${h - 4}V0Z`,
    ),
    upper ? at(0, 0.96, 1, 0.04, rect('rgba(0,0,0,.4)')) : at(0, 0, 1, 0.04, rect('rgba(255,255,255,.18)')),
  );
const flipFamily = (prefix: string, grounds: [upper: Paint, lower: Paint]): Record<string, Entry> =>
  Object.fromEntries(
    [1, 2, 3, 4, 5, 6].flatMap((n) => [
      [`${prefix}${n}`, [28, 20, flipCard(true, grounds[0])]],
      [`${prefix}${n}_1`, [28, 20, flipCard(false, grounds[1])]],
    ]),
  );

/** Two branches of laurel below a champion's picture. */
const laurel: Drawing = ({ width, height }) => {
  const leaf = (turn: number, side: 1 | -1) =>
    `<path d="M0 0Q5-3.5 10 0 5 3.5 0 0Z" transform="translate(${width / 2} ${height / 2}) rotate(${90 + side * turn}) translate(41 0) rotate(${side * 62})"/>`;
  return `<g fill="${ink.gold}">${[14, 28, 42, 56, 70].flatMap((turn) => [leaf(turn, 1), leaf(turn, -1)]).join('')}</g>`;
};

const stepper = (sign: 'plus' | 'minus', enabled: boolean): Drawing =>
  badge(sign, enabled ? ink.white : '#c9c9c9', enabled ? metal.softGold : '#f0f0f0', { share: 0.46 });
const memberTile = (sign: 'plus' | 'minus'): Drawing =>
  stack(ring('#cfcfcf', 1), at(0.36, 0.36, 0.28, 0.28, icon(sign, ink.grey, { weight: 1.8 })));

/** The default picture of a party: lights above a table. */
const partyNight = (seed: number): Drawing =>
  stack(
    rect(gradient(['#3a2740', '#201823', '#121212'])),
    rect(lamp('#f3b56a', 0.55, [0.5, 0.06, 0.6])),
    ({ width: w, height: h }) =>
      `<path d="M0 ${h * 0.08}Q${w * 0.25} ${h * 0.24} ${w * 0.5} ${h * 0.12}T${w} ${h * 0.1}" fill="none" stroke="#8a6a4a" stroke-width="1"/>${Array.from(
        { length: 9 },
        (_, i) => {
          const x = (i + 0.5) / 9;
          const y = 0.13 + Math.sin(x * Math.PI * 2) * 0.045;
          return `<circle cx="${x * w}" cy="${y * h + 4}" r="9" fill="#ffd98a" opacity=".18"/><circle cx="${x * w}" cy="${y * h + 4}" r="3.2" fill="#ffe6a8"/>`;
        },
      ).join('')}`,
    dust('#ffd9b0', 30, { seed, from: 0.8, to: 3 }),
  );
const partySign =
  (size: number): Drawing =>
  ({ width, height, time }) =>
    put(
      (width - size) / 2,
      height * 0.5 - size / 2,
      size,
      size,
      dim(0.8, icon('martini', metal.gold, { weight: 2 })),
    )({ width, height, time });

const tag = (text: string, ground: Paint): Drawing =>
  stack(rect(ground, { radius: 99 }), at(0.12, 0.24, 0.76, 0.52, word(text, ink.white)));

const taskSign = (name: string): Drawing =>
  stack(rect(metal.night, { radius: 8 }), at(0.25, 0.25, 0.5, 0.5, icon(name, metal.gold, { weight: 2 })));
const taskSignNew = (name: string): Drawing =>
  stack(rect(metal.softGold, { radius: 8 }), at(0.25, 0.25, 0.5, 0.5, icon(name, ink.white, { weight: 2 })));

const likeDigits: [digit: string, width: number][] = [
  ['0', 28],
  ['1', 25],
  ['2', 31],
  ['3', 30],
  ['4', 32],
  ['5', 28],
  ['6', 25],
  ['7', 31],
  ['8', 26],
  ['9', 25],
];
const likeSign = (text: string): Drawing =>
  word(text, metal.sun, { outline: '#7a3d05', outlineWeight: 3, size: text === '×' ? 40 : 46 });

export const discover = [
  folder('discover', {
    rankList80shadow: [375, 400, veil(0, 0.8), undefined, { scale: 1 }],
    discover_king_crown: [15, 14, crown(metal.sun, '#b5161c'), 'KingCrown.png'],
    gold_king: 'discover_king_crown',
    gray_king: [15, 14, crown(metal.silver, '#5f7384')],
    copper_king: [15, 14, crown(metal.copper, '#7a4a20')],
    listShadow40: [375, 200, veil(0, 0.4), 'rankList40shadow.png', { scale: 1 }],
    listShadow80: 'rankList80shadow',
    listShadow20: [375, 200, veil(0, 0.2), 'rankList20shadow.png', { scale: 1 }],
    rankMask: [375, 500, frameVeil(0.35, 0.75, 0.25, 0.55), undefined, { scale: 1 }],
    glamourNewStarBg: [
      315,
      123,
      stack(rect(gradient(['#fff6dc', '#f3d387'], 20), { radius: 4 }), silk('#fff', 0.4)),
      'glamour_star_new_bg.png',
    ],
    new_gift_icon: [9, 9, icon('gift', ink.gold, { weight: 1 }), 'new-gift.png'],
    icRankBottomDesc: [
      180,
      74,
      stack(
        darkCard(4),
        at(0.1, 0.3, 0.8, 0.18, word('榜单每周一更新', ink.gold)),
        at(0.1, 0.58, 0.8, 0.14, word('Updated every Monday', ink.grey)),
      ),
    ],
    newPlayBg: [
      328,
      425,
      rounded(
        14,
        stack(
          rect(gradient(['#fffdf6', '#f8e2b4'])),
          at(0, 0, 1, 0.26, stack(rect(metal.softGold), burst('#fff', 0.45, 20, [0.5, 0.5], 0.7))),
        ),
      ),
    ],
    newPlayTime: [
      200,
      90,
      stack(
        rect(metal.night, { radius: 8 }),
        at(0.08, 0.2, 0.22, 0.6, icon('timer', metal.gold, { weight: 2.4 })),
        at(0.38, 0.26, 0.54, 0.48, word('10:00', metal.sun)),
      ),
    ],
    christmasItemBg: [
      375,
      101,
      stack(
        rect(gradient(['#c81d25', '#7c0f14'], 20)),
        at(0, 0.72, 1, 0.28, dim(0.95, snowBank)),
        dust('#fff', 30, { seed: 12 }),
      ),
      undefined,
      { scale: 2 },
    ],
    ic_check: [16, 16, tick(metal.softGold), 'checked.png'],
    ic_unCheck: [16, 16, ring(ink.mist, 1.2), 'uncheck.png'],
  }),
  folder('discover/lifestyle', {
    love_line: [20, 18, icon('heart', ink.white)],
    collectedIcon: [20, 18, icon('heart', metal.rose, { fill: true }), 'like.png'],
    lifestyleAddressIcon: pin(ink.gold, 14, 17, 'addressIcon.png'),
    lifestyleBannerMask: [375, 300, frameVeil(0.5, 0.35), 'banner-mask.png', { scale: 1 }],
    couponSelectedImag: [20, 20, tick(metal.softGold), 'coupon_selected_img.png'],
    couponUnSelectImag: [20, 20, ring(ink.mist, 1.2), 'coupon_unselecte_img.png'],
  }),
  folder('discover/offlineparty', {
    partyWhiteChatIcon: [22, 20, icon('message-circle-more', ink.white), 'icon-chat-white.png'],
    partyWhiteMoreIcon: [20, 20, icon('ellipsis', ink.white, { weight: 2.2, pad: 1 }), 'icon-more-white.png'],
    partyPacketGoldIcon: [16, 20, packet('¥', 'gold'), 'icon-redpacket-gold.png'],
    partyArrowGoldIcon: [8, 14, icon('chevron-right', ink.gold, { weight: 1.8 }), 'icon-arrow-gold.png'],
    partyLocationIcon: pin(ink.white, 13, 16, 'icon-map-pin.png'),
    appliedIcon: [48, 20, tag('已报名', metal.softGold), 'appliedStateIcon.png'],
    passedIcon: [16, 16, icon('check', ink.gold, { weight: 2, pad: 1.5 }), 'passedStateIcon.png'],
    createPartyButton: [
      48,
      48,
      stack(disc(metal.softGold), at(0.3, 0.3, 0.4, 0.4, icon('plus', ink.white, { weight: 3 }))),
    ],
    party_reduce1: [28, 28, stepper('minus', false), 'reduce1.png'],
    party_reduce2: [28, 28, stepper('minus', true), 'reduce2.png'],
    party_reduce3: [48, 48, memberTile('minus'), 'reduce3.png'],
    party_add1: [28, 28, stepper('plus', false), 'add1.png'],
    party_add2: [28, 28, stepper('plus', true), 'add2.png'],
    party_add3: [48, 48, memberTile('plus'), 'add3.png'],
    party_bottom: [375, 120, veil(0, 0.9, 90, '#121212'), 'bottom.png', { scale: 1 }],
    partyTab1: [24, 24, icon('party-popper', metal.gold)],
    partyUserCover: [375, 812, frameVeil(0.4, 0.92, 0.3, 0.45), undefined, { scale: 1 }],
    homePageIcon: [20, 20, icon('house', ink.gold)],
    party_list_default: [375, 230, stack(partyNight(2), partySign(70)), undefined, { scale: 1.5 }],
    party_detail_default: [
      375,
      812,
      stack(partyNight(3), partySign(110)),
      'party_detail_default.jpg',
      { scale: 2 },
    ],
    party_head_default: [
      60,
      60,
      circular(stack(partyNight(4), at(0.28, 0.28, 0.44, 0.44, icon('martini', metal.gold, { weight: 2 })))),
    ],
    remark_item_bg: [14, 8, shape('#f3f3f3', (w, h) => `M0 ${h}L${w / 2} 0L${w} ${h}Z`), 'triangle@3.png'],
    hotel_icon: [16, 16, icon('hotel', ink.gold, { weight: 1.4 }), 'hotel.png'],
    shape_icon: [16, 16, icon('plane', ink.gold, { weight: 1.4 }), 'shape.png'],
    time_icon: [16, 16, icon('clock', ink.gold, { weight: 1.4 }), 'time.png'],
    searchIcon: [16, 16, icon('search', ink.grey, { weight: 1.4 }), 'searchArea.png'],
  }),
  folder('discover/taskhall', {
    task_bg: [375, 812, evening({ light: [0.2, 0.05], seed: 41, glow: 0.35 }), 'task_bg.jpg', { scale: 2 }],
    task_picture: [44, 44, taskSign('image')],
    task_video: [44, 44, taskSign('video')],
    task_item_bg: [
      345,
      130,
      stack(
        silk('#fff', 0.22),
        sparkles('rgba(255,255,255,.5)', [
          [0.9, 0.2, 0.16],
          [0.84, 0.36, 0.08],
        ]),
      ),
    ],
    task_hall_tangle: [
      18,
      9,
      shape('#ecc752', (w, h) => `M0 ${h}L${w / 2} 0L${w} ${h}Z`),
      'rectangle-yellow.png',
    ],
    task_picture_new: [44, 44, taskSignNew('image'), 'task-image-new.png'],
    task_video_new: [44, 44, taskSignNew('video')],
  }),
  folder('discover/worldactivity', {
    avatar_no1: [88, 88, vacant(metal.sun), 'replace-no1-avatar.png'],
    avatar_no2: [68, 68, vacant(metal.silver), 'tourist.png'],
    icon_new_no1: [44, 40, placeCrown(metal.sun, '1'), 'new-no1-icon.png'],
    icon_new_no2: [36, 33, placeCrown(metal.silver, '2'), 'new-no2-icon.png'],
    icon_new_no3: [36, 33, placeCrown(metal.copper, '3'), 'new-no3-icon.png'],
    gold_heart: [16, 14, icon('heart', metal.softGold, { weight: 1.2, fill: true })],
    white_heart: [16, 14, icon('heart', ink.white, { weight: 1.2, fill: true }), 'sm-heartsquare-white.png'],
    icon_share: [18, 18, icon('share-2', ink.white, { weight: 1.5 })],
    icon_share_friend: [50, 50, badge('messages-square', ink.white, metal.green)],
    icon_share_circle: [50, 50, badge('aperture', ink.white, metal.softGold)],
    detailFill: [375, 112, veil(0.6, 0), undefined, { scale: 1 }],
    worldActivityCountdownTimeBg: [
      22,
      32,
      stack(
        rect(gradient(['#4a4336', '#211e19']), { radius: 4 }),
        at(0, 0.49, 1, 0.025, rect('rgba(0,0,0,.5)')),
      ),
    ],
    gameMasterBg: [
      375,
      180,
      stack(
        evening({ light: [0.8, 0.3], seed: 44, glow: 0.6, dots: 40 }),
        burst(ink.gold, 0.2, 24),
        silk(metal.gold, 0.14),
      ),
      undefined,
      { scale: 2 },
    ],
    crown: [41, 21, crown(metal.sun, '#b5161c')],
    masterMask: [
      99,
      98,
      stack(
        put(11, 11, 77, 76, ring(metal.sun, 3)),
        sparkles('#ffe9a8', [
          [0.1, 0.3, 0.16],
          [0.9, 0.24, 0.12],
          [0.86, 0.86, 0.14],
        ]),
        laurel,
      ),
    ],
    masterName: [
      86,
      17,
      stack(
        shape(
          gradient(['#d42a24', '#8f1216']),
          (w, h) => `M0 0H${w}L${w - 5} ${h / 2}L${w} ${h}H0L5 ${h / 2}Z`,
        ),
        inset([7, 2], rect('none', { radius: 2, stroke: 'rgba(255,233,168,.5)', weight: 0.6 })),
      ),
    ],
    ...flipFamily('card', ['#f3d793', '#dfb863']),
    ...flipFamily('rcard', ['#d8352c', '#b5221d']),
    cardMask: [28, 20, veil(0.25, 0), undefined, { scale: 3 }],
    heartContainer: [24, 24, badge('heart', ink.white, metal.rose, { fill: true, share: 0.5 })],
  }),
  folder('discover/worldwall', {
    icon_video_play: [43, 43, playMark, 'icon-worldwall-video-play-white.png'],
    worldwall_close_black_icon: [16, 16, icon('x', ink.coal, { pad: 1 }), 'icon-worldwall-close-black.png'],
    worldwall_add_grey_icon: [30, 30, icon('plus', ink.mist, { weight: 1.6 }), 'icon-worldwall-add-grey.png'],
    worldwall_video_play_white_icon: 'icon_video_play',
    worldwall_location_gold_icon: pin(ink.gold, 13, 16, 'icon-worldwall-location-gold.png'),
    worldwall_location_black_icon: pin('#404040', 13, 16, 'icon-worldwall-location-black.png'),
    worldwall_bell_white_icon: [18, 20, icon('bell', ink.white), 'icon-worldwall-bell-white.png'],
    worldwall_camera_white_icon: [22, 19, icon('camera', ink.white), 'icon-worldwall-camera-white.png'],
    worldwall_icon_msg: [22, 20, icon('message-circle', ink.white), 'icon-worldwall-msg.png'],
    worldwall_like_gold_outline_icon: [
      14,
      12,
      icon('heart', ink.gold, { weight: 1.2 }),
      'icon-worldwall-like-gold-outline.png',
    ],
    worldwall_chat_white_icon: [20, 18, icon('message-circle', '#e6e2d8'), 'icon-worldwall-chat-white.png'],
    icon_chat_white: 'worldwall_chat_white_icon',
    worldWallBg: [
      375,
      812,
      evening({ light: [0.5, 0], seed: 51, glow: 0.3, dots: 34 }),
      undefined,
      { scale: 1.5 },
    ],
    worldWallBell: [41, 42, sketch('bell', ink.gold), 'bell.png'],
    worldWallImageDelete: [20, 20, badge('x', ink.white, 'rgba(0,0,0,.6)', { share: 0.42 })],
  }),
  folder('discover/worldwall/praise', {
    ...Object.fromEntries(
      likeDigits.map(([digit, width]) => [`praise_${digit}`, [width, 44, likeSign(digit)] as Entry]),
    ),
    praise_x: [29, 44, likeSign('×')],
  }),
];
