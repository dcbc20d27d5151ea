import { art, at, centred, type Drawing, dim, inset, put, stack } from '../draw';
import { gradient, ink, metal } from '../paint';
import { dressed, festiveFrame, santaHat, snowBank, snowflake } from '../recipes/frame';
import { gem } from '../recipes/gem';
import { actionTile, alertMark, badge, icon, sketch, tick } from '../recipes/icon';
import { circular, darkCard, evening, glow, goldButton, rounded, silk, veil } from '../recipes/panel';
import { spinner } from '../recipes/spinner';
import { word } from '../recipes/word';
import { disc, dust, rect, ring, shape } from '../shapes';
import { tabSigns } from './tabs';
import { type Entry, folder, type Picture } from './types';

const arrow = (
  direction: 'left' | 'right',
  colour: string,
  width: number,
  height: number,
  file?: string,
): Picture => [width, height, icon(`chevron-${direction}`, colour, { weight: 2 }), file];

/** The picture above the text of an empty list. */
const empty = (width: number, height: number, name: string): Picture => [width, height, sketch(name)];

/** A world map that repeats after 166.7 points. It slides behind a round window, like a turning globe. */
const coasts: Drawing = () => {
  const land =
    'M8 4C16 1 29 1 34 3 33 6 28 7 27 9 25 10 24 12 22 11 19 8 12 8 8 4ZM26 12C30 11 35 13 33 15 31 18 29 20 28 20 27 17 25 15 26 12ZM39 1H46C47 3 43 5 41 5ZM70 5C74 2 80 2 83 4L80 7 73 8ZM71 9C76 8 83 9 86 12 83 15 80 19 78 19 76 16 75 13 71 12ZM85 3C97 0 119 1 130 3 128 6 121 7 119 10 115 13 112 11 108 11 106 15 102 14 101 10 94 9 88 8 85 3ZM122 14C127 12 134 14 132 17 128 19 123 18 122 14ZM133 5C136 3 138 5 136 8 134 9 132 8 133 5ZM139 16C142 14 144 16 142 19 140 20 138 19 139 16ZM149 9C151 8 153 9 152 11 150 12 148 11 149 9ZM158 14C160 13 161 15 160 16 158 17 157 16 158 14Z';
  return `<path fill="${ink.gold}" d="${land}"/><path fill="${ink.gold}" d="${land}" transform="translate(166.667 0)"/>`;
};

const tabDressed = (sign: Drawing): Entry => [28, 28, dressed(sign)];
/** A tab's icon at Christmas: a snow globe. */
const globe = (name: string): Entry => [
  40,
  40,
  circular(
    stack(
      disc(gradient(['#e0463a', '#a8161b'])),
      at(0.24, 0.24, 0.52, 0.52, icon(name, '#fff', { weight: 1.8 })),
      at(0, 0.64, 1, 0.42, dim(0.95, snowBank)),
      dust('#fff', 8, { seed: 5 }),
    ),
  ),
];

const roundClose = stack(
  ring('rgba(255,255,255,.85)', 1.4),
  at(0.34, 0.34, 0.32, 0.32, icon('x', ink.white, { weight: 2 })),
);

/** The airport coupon: an invitation card with a plane above and its button below. */
const airportCard = stack(
  rounded(
    14,
    stack(
      evening({ light: [0.5, 0], seed: 21, glow: 0.4, dots: 40 }),
      at(0, 0.5, 1, 0.5, silk(metal.gold, 0.1)),
    ),
  ),
  darkCard(14, 'none'),
  at(0.5 - 0.09, 0.045, 0.18, 0.12, icon('plane-takeoff', metal.gold, { weight: 2 })),
  put(45, 290, 257, 48, goldButton()),
  put(45, 290, 257, 48, word('立即使用', ink.brown, { size: 19, spacing: 8 })),
);
const ticketBand = stack(
  shape(
    metal.softGold,
    (w, h) =>
      `M6 0H${w - 6}Q${w} 0 ${w} 6V${h / 2 - 9}A9 9 0 0 0 ${w} ${h / 2 + 9}V${h - 6}Q${w} ${h} ${w - 6} ${h}H6Q0 ${h} 0 ${h - 6}V${h / 2 + 9}A9 9 0 0 0 0 ${h / 2 - 9}V6Q0 0 6 0Z`,
  ),
  inset([14, 8], rect('none', { radius: 4, stroke: 'rgba(70,30,0,.35)', weight: 0.8 })),
);

export const common = [
  folder('common', {
    bigBg: [375, 812, evening({ light: [0.8, 0.05], seed: 11 }), 'background.jpg', { scale: 2 }],
    icon_back: arrow('left', ink.gold, 12, 20, 'backGoldArrow.png'),
    icon_black_back: arrow('left', ink.coal, 12, 20),
    icon_grey_back: arrow('left', ink.grey, 12, 20, 'icon-left-grey.png'),
    icon_grey_right: arrow('right', ink.grey, 8, 14, 'greyRightArrow.png'),
    icon_like: [20, 18, icon('heart', '#e6e2d8', { weight: 1.6 }), 'worldWallLike.png'],
    icon_liked: [20, 18, icon('heart', metal.softGold, { weight: 1.6, fill: true }), 'worldWallLiked.png'],
    icon_diamonds: [14, 12.5, gem(), 'diamonds.png'],
    icon_white_back: arrow('left', ink.white, 12, 20),
    more: [
      17,
      5,
      art(
        17,
        5,
        '<g fill="#fff"><circle cx="2.5" cy="2.5" r="2"/><circle cx="8.5" cy="2.5" r="2"/><circle cx="14.5" cy="2.5" r="2"/></g>',
      ),
    ],
    addIcon: [20, 20, icon('plus', ink.white, { weight: 2 })],
    giftIcon: [20, 20, icon('gift', ink.gold)],
    chatIcon: [30, 30, badge('message-circle-more', ink.gold, 'rgba(255,255,255,.14)')],
    icon_video: [24, 16, icon('video', ink.white), 'videoIcon.png'],
    icon_video_yellow: [24, 16, icon('video', ink.gold)],
    set_icon: [17, 17, icon('settings', ink.white, { weight: 1.4 })],
    dismiss_icon: [16, 16, icon('x', ink.quiet, { pad: 1.5 }), 'dismiss.png'],
    icon_empty_people_grey: empty(53, 48, 'users-round'),
    icon_empty_purchase_history: empty(49, 31, 'credit-card'),
    white_arrow_right: arrow('right', ink.white, 11, 20, 'white-arrow.png'),
    icon_yellow_right: [40, 40, tick(metal.softGold)],
    icon_checked_white: [18, 18, tick(ink.white, ink.coal)],
    icon_unchecked_white: [18, 18, ring(ink.white, 1.2)],
    default_bg: [375, 240, stack(evening({ seed: 4 }), silk(metal.gold)), 'default_bg.jpg', { scale: 2 }],
    icon_empty_apply_grey: empty(51, 52, 'user-round-plus'),
    icon_empty_bell_grey: empty(41, 42, 'bell'),
    icon_empty_chat_grey: empty(52, 46, 'message-circle-more'),
    icon_empty_cup_grey: empty(30, 51, 'wine'),
    icon_empty_file_grey: empty(38, 47, 'file-text'),
    icon_empty_network_grey: empty(50, 36, 'wifi-off'),
    icon_empty_register_card_grey: empty(66, 59, 'id-card'),
    icon_empty_task_grey: empty(42, 48, 'clipboard-list'),
    icon_empty_video_grey: empty(52, 32, 'video'),
    icon_empty_activity_grey: empty(73, 70, 'calendar-heart'),
    play_video_bottom_bg: [375, 112, veil(0, 0.7), undefined, { scale: 1 }],
    play_video_top_bg: [375, 112, veil(0.6, 0), undefined, { scale: 1 }],
    video_play: [20, 20, icon('play', ink.white, { fill: true, pad: 1.5 })],
    video_stop: [20, 20, icon('pause', ink.white, { fill: true, pad: 1.5 })],
    gold_right_arrow: arrow('right', ink.gold, 8, 14),
    icon_submit_alert: [40, 40, alertMark(metal.softGold)],
    dismiss_grey_icon: [14, 14, icon('x', ink.grey, { pad: 1 }), 'grayDismiss.png'],
    share_weixin_icon: [50, 50, badge('messages-square', ink.white, metal.green)],
    share_weixin_line: [
      120,
      1,
      rect(
        gradient(
          [
            ['#d9b46a', 0, 0],
            ['#d9b46a', 0.5, 1],
            ['#d9b46a', 1, 0],
          ],
          0,
        ),
      ),
    ],
    withdraw_ratio_bg: [
      345,
      150,
      stack(rect(metal.softGold), silk('#fff', 0.25)),
      'withdraw_ratio_bg.jpg',
      { scale: 2 },
    ],
    minus: [22, 22, badge('minus', ink.gold, 'rgba(217,180,106,.16)', { share: 0.46 })],
    plus: [22, 22, badge('plus', ink.gold, 'rgba(217,180,106,.16)', { share: 0.46 })],
    gold_loading: [40, 40, spinner('#ecc752')],
    video_loading: [19, 19, spinner('#fff')],
    _confirmSelected: [16, 16, tick(metal.softGold), 'confirmSelected.png'],
    _confirmNotSelected: [16, 16, ring(ink.mist, 1.2), 'confirmNotSelected.png'],
    _goldVideo: [24, 16, icon('video', metal.gold, { fill: 'rgba(217,180,106,.3)' })],
    iconConfirmGold: [
      90,
      90,
      stack(
        dim(0.18, disc(ink.gold)),
        at(0.1, 0.1, 0.8, 0.8, badge('check', ink.white, metal.softGold, { weight: 5, share: 0.46 })),
      ),
    ],
    black_bg: [375, 812, rect(gradient(['#1e1e1e', '#121212'])), undefined, { scale: 1 }],
    selected_golden: [18, 18, tick(metal.softGold)],
    _confirmNewSelected: [16, 16, tick(ink.gold, ink.coal), 'confirmNewSelected.png'],
    _confirmNewNotSelected: [16, 16, ring(ink.quiet, 1.2), 'confirmNewNotSelected.png'],
    dismiss_icon2: [18, 18, icon('x', ink.white, { pad: 2 }), 'dismiss-icon.png'],
    topArrow: [
      6,
      40,
      shape(metal.softGold, (w, h) => `M${w / 2} 0 ${w} 7H${w / 2 + 0.8}V${h}H${w / 2 - 0.8}V7H0Z`),
    ],
    dismiss1: [
      30,
      30,
      stack(ring('rgba(255,255,255,.8)', 1.2), at(0.32, 0.32, 0.36, 0.36, icon('x', ink.white))),
    ],
    selectLeft: [38, 36, veil(1, 0, 0, '#fff'), undefined, { scale: 1 }],
    selectRight: [38, 36, veil(0, 1, 0, '#fff'), undefined, { scale: 1 }],
    maskBoy: [36, 36, stack(disc(metal.night), at(0.2, 0.3, 0.6, 0.4, icon('hat-glasses', ink.gold)))],
    listVideoIcon: [16, 10, icon('video', ink.white, { weight: 1.2, fill: true })],
    nativePhotoIcon: [25, 24, icon('images', ink.white), 'native_photo.png'],
    icon_footer_party: [52, 52, actionTile('party-popper')],
    snow: [8, 8, snowflake()],
    icon_tip_yellow: [16, 16, icon('circle-alert', ink.gold, { weight: 1.4 })],
    wechatIcon: [30, 30, badge('messages-square', ink.white, metal.green)],
    facebookIcon: [30, 30, badge('thumbs-up', ink.white, gradient(['#7fa7dd', '#4a74b4']))],
    instagramIcon: [30, 30, badge('camera', ink.white, gradient(['#f0a35e', '#c94f86'], 45))],
    bounds_tip: [56, 18, darkCard(3)],
    bounds_tip_coner: [4, 4, shape('#8a6a2f', (w, h) => `M${w} 0V${h}L0 0Z`)],
    icPartyIcon: [
      34,
      17,
      stack(rect(metal.rose, { radius: 4 }), centred(28, 17, word('NEW', ink.white, { size: 10.5 }))),
      'ic_party_new.png',
    ],
    diamond_ani_icon: [35, 33, stack(glow('#ffe9a8', 0.5), at(0.08, 0.1, 0.84, 0.84, gem()))],
    translateLoading: [14, 14, spinner(ink.grey)],
    checkWhite: [12, 9, icon('check', ink.white, { weight: 1.8 })],
    badgeMore: [
      16,
      16,
      art(
        16,
        16,
        '<g fill="#fff"><circle cx="4" cy="8" r="1.35"/><circle cx="8" cy="8" r="1.35"/><circle cx="12" cy="8" r="1.35"/></g>',
      ),
    ],
    avatarFrameDismiss: [50, 50, roundClose],
    earth_bg: [200, 20, coasts],
  }),
  folder('common/avatar-frame', {
    avatar_snow: [40, 22, snowBank],
    christmasHat: [40, 32, santaHat],
    christmas2019Frame: [90, 90, festiveFrame],
  }),
  folder('common/xmas', {
    xmasHomeActive: tabDressed(tabSigns.home.active),
    xmasHomeInactive: tabDressed(tabSigns.home.inactive),
    xmasChatActive: tabDressed(tabSigns.chat.active),
    xmasChatInactive: tabDressed(tabSigns.chat.inactive),
    xmasClubActive: globe('users-round'),
    xmasDiscoverActive: tabDressed(tabSigns.discover.active),
    xmasDiscoverInactive: tabDressed(tabSigns.discover.inactive),
    xmasProfileActive: tabDressed(tabSigns.profile.active),
    xmasProfileInactive: tabDressed(tabSigns.profile.inactive),
    xmas2019Home: globe('house'),
    xmas2019Chat: globe('message-circle'),
    xmas2019ClubTop: [40, 20, santaHat],
    xmas2019ClubBottom: [40, 14, snowBank],
    xmas2019Discover: globe('compass'),
    xmas2019Profile: globe('user-round'),
    snowWrapImage: [375, 60, stack(snowBank, dust('#fff', 30, { seed: 8 })), undefined, { scale: 2 }],
  }),
  folder('coupons', {
    airportCoupon: [347, 404, airportCard, 'airport.png'],
    airportCouponTitle: [247, 99, ticketBand],
    couponDismiss: [50, 50, roundClose, 'dismiss.png'],
  }),
];
