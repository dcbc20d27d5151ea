/** Pictures that carry words: each drawn twice, in Chinese and in English. */
import { at, type Drawing, inset, masked, put, stack } from '../draw';
import { gradient, ink, metal } from '../paint';
import { allowLocation, turnOn } from '../recipes/clip';
import { figure } from '../recipes/figure';
import { badge, icon } from '../recipes/icon';
import { type Envelope, packet, packetBubble } from '../recipes/packet';
import { burst, darkCard, evening, glow, rounded, silk } from '../recipes/panel';
import { lines, word } from '../recipes/word';
import { disc, dust, rect, shape } from '../shapes';
import { playingCard } from './club';
import { type Entry, folder, type Picture } from './types';

type Lang = 'zh' | 'en';
/** Picks a text by language, so that a drawing can be written once for both. */
const by = (lang: Lang, zh: string, en: string) => (lang === 'zh' ? zh : en);

/** The coin that opens a Hongbao. */
const openCoin = (text: string): Drawing =>
  stack(
    disc('rgba(0,0,0,.18)'),
    inset(2, disc(metal.sun, '#fff3c4', 2)),
    inset(10, disc('none', 'rgba(122,61,5,.4)', 1)),
    at(0.2, 0.3, 0.6, 0.4, word(text, '#8a3a0a', { face: 'serif' })),
  );

const feature = (sign: string, text: string): Drawing =>
  stack(
    at(0.2, 0, 0.6, 0.66, badge(sign, metal.gold, metal.night, { share: 0.46, weight: 2 })),
    at(0.02, 0.78, 0.96, 0.2, word(text, ink.quiet, { size: 14 })),
  );
const clubLife = (lang: Lang): Drawing =>
  stack(
    at(0.02, 0.1, 0.3, 0.8, feature('gamepad-2', by(lang, '一起玩游戏', 'Play games'))),
    at(0.35, 0.1, 0.3, 0.8, feature('gift', by(lang, '每日领红包', 'Daily Hongbao'))),
    at(0.68, 0.1, 0.3, 0.8, feature('users-round', by(lang, '认识新朋友', 'Meet people'))),
  );

/** Explains the two ways to answer a card: a hand that pushes it aside on either side. */
const swipeGuide =
  (lang: Lang): Drawing =>
  ({ width, height, time }) => {
    const middle = height * 0.42;
    const side = (x: number, sign: string, arrow: string, text: string, colour: string) =>
      stack(
        put(
          x,
          middle - 44,
          72,
          72,
          badge(sign, ink.white, colour, { share: 0.46, weight: 2.4, fill: sign === 'heart' }),
        ),
        put(x + 6, middle + 42, 60, 22, icon(arrow, ink.white, { weight: 2 })),
        put(x - 24, middle + 74, 120, 24, word(text, ink.white, { size: 17 })),
      );
    return stack(
      rect('rgba(0,0,0,.74)'),
      side(54, 'x', 'move-left', by(lang, '左滑 没兴趣', 'Swipe to pass'), 'rgba(255,255,255,.22)'),
      side(width - 126, 'heart', 'move-right', by(lang, '右滑 想认识', 'Swipe to like'), metal.rose),
      put(width / 2 - 24, middle + 130, 48, 56, icon('pointer', ink.white, { weight: 2.2 })),
      put(
        width / 2 - 70,
        middle + 226,
        140,
        40,
        stack(
          rect('none', { radius: 20, stroke: ink.white, weight: 1.2 }),
          word(by(lang, '我知道了', 'Got it'), ink.white, { size: 16 }),
        ),
      ),
    )({ width, height, time });
  };

const invitation = (lang: Lang): Drawing =>
  rounded(
    10,
    stack(
      evening({ light: [0.5, 0.2], seed: 101, glow: 0.5, dots: 40 }),
      at(
        0.08,
        0.1,
        0.84,
        0.13,
        word(by(lang, '邀请好友 一起赚钻石', 'Invite friends, earn diamonds'), metal.gold, {
          face: 'serif',
          size: 22,
        }),
      ),
      ...(
        [
          ['user-round-plus', by(lang, '推荐好友', 'Introduce')],
          ['badge-check', by(lang, '好友通过审核', 'They join')],
          ['gem', by(lang, '获得奖励', 'Get rewards')],
        ] as const
      ).map(([sign, text], i) =>
        stack(
          at(
            0.09 + i * 0.3,
            0.36,
            0.22,
            0.34,
            badge(sign, metal.gold, 'rgba(217,180,106,.16)', { weight: 2 }),
          ),
          at(0.04 + i * 0.3, 0.76, 0.32, 0.1, word(text, '#e6e2d8', { size: 14 })),
        ),
      ),
      ...[0, 1].map((i) => at(0.325 + i * 0.3, 0.5, 0.05, 0.06, icon('chevron-right', ink.gold))),
    ),
  );

const noVideo = (lang: Lang, small: boolean): Drawing =>
  stack(
    rect(gradient(['#34312c', '#1b1a18'])),
    at(0, 0.1, 1, 0.6, glow(ink.gold, 0.18)),
    ({ width, height, time }) => {
      const size = Math.min(width, height) * (small ? 0.4 : 0.24);
      return put(
        (width - size) / 2,
        height * 0.4 - size / 2,
        size,
        size,
        badge('video-off', metal.gold, 'rgba(217,180,106,.12)', { weight: small ? 2 : 2.6 }),
      )({ width, height, time });
    },
    at(
      0.08,
      small ? 0.62 : 0.51,
      0.84,
      small ? 0.1 : 0.03,
      word(by(lang, '暂无画面', 'No video'), 'rgba(255,255,255,.7)'),
    ),
  );

const heading = (text: string, paint = metal.gold): Drawing =>
  word(text, paint, { face: 'serif', align: 'left' });

/** The update screen's picture: what the house does while the member waits. */
const updating = (lang: Lang): Drawing =>
  stack(
    at(0.1, 0, 0.8, 0.5, word(by(lang, '正在更新', 'Updating'), metal.gold, { face: 'serif', spacing: 10 })),
    at(
      0,
      0.68,
      1,
      0.26,
      word(by(lang, '好事值得片刻等待', 'Good things take a moment'), 'rgba(255,255,255,.6)', {
        face: 'sans',
      }),
    ),
  );

const bubbles: [name: string, zh: string, en: string, look: Envelope][] = [
  ['day', '每日红包', 'Daily Hongbao', 'red'],
  ['gold', '福利红包', 'Bonus Hongbao', 'gold'],
  ['reward', '任务红包', 'Reward Hongbao', 'red'],
  ['task', '任务红包', 'Task Hongbao', 'gold'],
  ['world', '世界红包', 'World Hongbao', 'night'],
  ['party', '聚会红包', 'Event Hongbao', 'red'],
];
const kinds: [zh: string, en: string, look: Envelope][] = [
  ['每日', 'Daily', 'red'],
  ['福利', 'Bonus', 'gold'],
  ['世界', 'World', 'night'],
  ['任务', 'Reward', 'red'],
  ['充值', 'Reward', 'gold'],
  ['聚会', 'Event', 'red'],
  ['秘书', 'Secretary', 'night'],
];
const kindPacket = (text: string, look: Envelope): Drawing =>
  packet('福', look, at(0.14, 0.72, 0.72, 0.15, word(text, look === 'gold' ? ink.brown : '#ffe9a8')));

export const worded = [
  folder('i18nAssets', {
    hotTip: [240, 64, updating('zh'), 'hot-tip.png'],
    hotTipEn: [240, 64, updating('en'), 'hot-tip-en.png'],
    packet_open_icon: [100, 100, openCoin('開'), 'packet-open-icon.png'],
    en_packet_open_icon: [100, 100, openCoin('OPEN'), 'en-packet-open-icon.png'],
    no_club_bg: [345, 160, clubLife('zh'), 'no-club-bg.png'],
    no_club_bg_en: [345, 160, clubLife('en'), 'no-club-bg-en.png'],
    select_girl_intro: [375, 667, swipeGuide('zh'), 'select-user-guide-bg.png', { scale: 2 }],
    select_girl_intro_en: [375, 667, swipeGuide('en'), 'select-user-guide-bg-en.png', { scale: 2 }],
    select_girl_intro_en_iphonex: [
      375,
      812,
      swipeGuide('en'),
      'select-user-guide-bg-en-iphonex.png',
      { scale: 2 },
    ],
    select_girl_intro_iphonex: [375, 812, swipeGuide('zh'), 'iPhoneXIntro.png', { scale: 2 }],
    pay_tip: [260, 20, word('支付遇到问题？请联系客服', ink.gold, { face: 'sans', size: 13 }), 'tip.png'],
    pay_tip_en: [
      260,
      20,
      word('Trouble paying? Contact Help Center', ink.gold, { face: 'sans', size: 13 }),
      'tipen.png',
    ],
    register_zh_font: [
      240,
      96,
      lines(['遇见', '值得遇见的人'], metal.gold, { face: 'serif', size: 36, spacing: 6 }),
      'font1.png',
    ],
    register_en_font: [
      260,
      96,
      lines(['Meet people', 'worth meeting'], metal.gold, { face: 'serif', size: 36 }),
      'en_font.png',
    ],
    invite_intro: [329, 216, invitation('zh'), 'invite-intro.png'],
    invite_intro_en: [329, 216, invitation('en'), 'invite-intro-en.png'],
    video_call_default_bg: [375, 812, noVideo('zh', false), 'default.png', { scale: 2 }],
    video_call_default_en_bg: [375, 812, noVideo('en', false), 'default-en.png', { scale: 2 }],
    video_call_default_min_en_bg: [100, 150, noVideo('en', true), 'default-min-en.png'],
    vipCodeTitle: [
      234,
      63,
      stack(
        at(0, 0, 1, 0.56, heading('会员兑换码')),
        at(
          0,
          0.72,
          1,
          0.24,
          word('一码开启您的会员之旅', 'rgba(255,255,255,.66)', { face: 'sans', align: 'left' }),
        ),
      ),
    ],
    vipCodeTitleEn: [
      285,
      62,
      stack(
        at(0, 0, 1, 0.56, heading('Redemption Code')),
        at(
          0,
          0.72,
          1,
          0.26,
          word('One code opens the house for you', 'rgba(255,255,255,.66)', { face: 'sans', align: 'left' }),
        ),
      ),
    ],
    glamourStarZh: [144, 24, heading('昨日魅力之星'), 'glamour_star_zh.png'],
    glamourStarEn: [156, 24, heading("Yesterday's Star"), 'glamour_star_en.png'],
  }),
  folder('i18nAssets/packet', {
    ...Object.fromEntries(
      bubbles.flatMap(([name, zh, en, look]) =>
        (['left', 'right'] as const).flatMap((side): [string, Entry][] => [
          [
            `${side}_${name}_packet_zh`,
            [220, 76, packetBubble(zh, side, look), `packet-${name}-${side}.png`],
          ],
          [
            `${side}_${name}_packet_en`,
            [220, 76, packetBubble(en, side, look), `en-packet-${name}-${side}.png`],
          ],
        ]),
      ),
    ),
    ...Object.fromEntries(
      kinds.map(([zh, , look], i): [string, Entry] => [
        `packet_${i + 1}`,
        [84, 108, kindPacket(zh, look), `packet-${i + 1}.png`],
      ]),
    ),
    ...Object.fromEntries(
      kinds
        .slice(0, 6)
        .map(([, en, look], i): [string, Entry] => [
          `packet_${i + 1}_en`,
          i === 4 ? 'packet_4_en' : [84, 108, kindPacket(en, look), `packet-${i + 1}-en.png`],
        ]),
    ),
    left_blank_packet_zh: [220, 76, packetBubble('', 'left'), 'packet-blank-left.png'],
    right_blank_packet_zh: [220, 76, packetBubble('', 'right'), 'packet-blank-right.png'],
    left_blank_packet_en: 'left_blank_packet_zh',
    right_blank_packet_en: 'right_blank_packet_zh',
    redPacket: [84, 108, packet('福')],
  }),
];

const both = (make: (lang: Lang) => Picture): { zh: Entry; en: Entry } => ({
  zh: make('zh'),
  en: make('en'),
});
const suffix = (lang: Lang, zh = '', en = '-en') => (lang === 'zh' ? zh : en);

const pill = (text: string, ground: string, paint: string = ink.white): Drawing =>
  stack(rect(ground, { radius: 99 }), at(0.1, 0.2, 0.8, 0.6, word(text, paint)));

/** A tile of the rank lists that tells how the places are won. */
const explanation = (sign: string, title: string, text: string): Drawing =>
  stack(
    rect(gradient(['#35302a', '#1c1a17'], 20)),
    silk(metal.gold, 0.1),
    at(0.06, 0.28, 0.2, 0.44, badge(sign, metal.gold, 'rgba(217,180,106,.16)', { weight: 1.6 })),
    at(0.31, 0.22, 0.64, 0.26, word(title, metal.gold, { align: 'left', size: 14 })),
    at(
      0.31,
      0.52,
      0.64,
      0.26,
      word(text, 'rgba(255,255,255,.62)', { align: 'left', size: 10, face: 'sans' }),
    ),
  );

const deck = (from: string, to: string, sign: Drawing, text: string): Drawing =>
  stack(
    playingCard(from, to, sign),
    at(0.24, 0.11, 0.52, 0.12, word(text, metal.gold, { face: 'serif' })),
    at(
      0.3,
      0.26,
      0.4,
      0.004,
      rect(
        gradient(
          [
            ['#f6e3ad', 0, 0],
            ['#f6e3ad', 0.5, 1],
            ['#f6e3ad', 1, 0],
          ],
          0,
        ),
      ),
    ),
  );

const superClub = (lang: Lang, long: boolean): Picture => [
  375,
  long ? 812 : 667,
  stack(
    evening({ light: [0.5, 0.2], seed: 111, glow: 0.7, dots: 60 }),
    burst(ink.gold, 0.3, 26, [0.5, 0.2], 0.6),
    put(
      137,
      92,
      100,
      100,
      stack(
        glow('#ffe9a8', 0.5),
        inset(18, icon('crown', metal.sun, { weight: 3, fill: 'rgba(255,219,8,.25)' })),
      ),
    ),
    put(
      40,
      200,
      295,
      40,
      word(by(lang, '超级俱乐部', 'Super Club'), metal.gold, { face: 'serif', spacing: 6 }),
    ),
    put(
      40,
      252,
      295,
      18,
      word(by(lang, '为您的俱乐部添一身金色', 'Dress your club in gold'), 'rgba(255,255,255,.66)', {
        face: 'sans',
        size: 14,
      }),
    ),
  ),
  `club/super_club_bg_${long ? 'long' : 'short'}_${lang}.jpg`,
  { scale: 2 },
];

const privileges = (lang: Lang): Drawing =>
  stack(
    ...(
      [
        ['badge-check', by(lang, '专属金标', 'Gold label')],
        ['crown', by(lang, '金色相框', 'Gold frame')],
        ['video', by(lang, '视频申请', 'Video requests')],
      ] as const
    ).map(([sign, text], i) =>
      stack(
        at(
          0.06 + i * 0.33,
          0.02,
          0.22,
          0.58,
          badge(sign, metal.gold, metal.night, { weight: 1.8, share: 0.46 }),
        ),
        at(0.01 + i * 0.33, 0.74, 0.32, 0.2, word(text, '#e6e2d8', { size: 13 })),
      ),
    ),
  );

const diamondsArrived = (lang: Lang): Drawing =>
  stack(
    at(0, 0.14, 1, 0.86, darkCard(14)),
    at(0, 0.14, 1, 0.86, rounded(14, stack(burst(ink.gold, 0.24, 22), dust('#ffe9a8', 26, { seed: 121 })))),
    at(
      0.1,
      0,
      0.8,
      0.3,
      stack(
        shape(
          gradient(['#e0463a', '#a8161b']),
          (w, h) => `M0 ${h * 0.2}H${w}L${w - 12} ${h * 0.55}L${w} ${h * 0.9}H0L12 ${h * 0.55}Z`,
        ),
        at(
          0.16,
          0.34,
          0.68,
          0.42,
          word(by(lang, '恭喜您获得钻石', 'Diamonds for you'), '#ffe9a8', { face: 'serif' }),
        ),
      ),
    ),
  );

const titleBox = { width: 87, height: 53 };
const adventureTitle = (lang: Lang, paint: string): Drawing =>
  lines(lang === 'zh' ? ['大冒险'] : ['Truth', 'or Dare'], paint, {
    face: 'serif',
    size: lang === 'zh' ? 27 : 22,
  });
/** One moment of the light that runs over the title, from 0 to 1. */
const sweep = (lang: Lang, time: number): Drawing =>
  masked(adventureTitle(lang, '#fff'), ({ width, height }) => {
    const x = -30 + time * (width + 60);
    return `<path d="M${x} 0h16l-14 ${height}h-16Z" fill="#fff" opacity=".85"/><path d="M${x + 22} 0h5l-14 ${height}h-5Z" fill="#fff" opacity=".5"/>`;
  });

const remind = (lang: Lang): Drawing =>
  stack(
    shape(
      metal.softGold,
      (w, h) =>
        `M8 0H${w - 8}Q${w} 0 ${w} 8V${h - 15}Q${w} ${h - 7} ${w - 8} ${h - 7}H${w * 0.8}L${w * 0.74} ${h}L${w * 0.68} ${h - 7}H8Q0 ${h - 7} 0 ${h - 15}V8Q0 0 8 0Z`,
    ),
    at(
      0.1,
      0.1,
      0.8,
      0.62,
      lines(lang === 'zh' ? ['来玩', '冒险游戏'] : ['Truth or', 'Dare?'], ink.brown, { size: 14 }),
    ),
  );

const settings = (lang: Lang, what: 'location' | 'notification') =>
  turnOn(
    by(lang, '设置', 'Settings'),
    [
      by(lang, '相机', 'Camera'),
      what === 'location' ? by(lang, '位置', 'Location') : by(lang, '通知', 'Notifications'),
      by(lang, '照片', 'Photos'),
    ],
    what === 'location' ? 'map-pin' : 'bell',
  );

export const localised: Record<string, { zh: Entry; en: Entry }> = {
  hotTip: { zh: 'hotTip', en: 'hotTipEn' },
  packet_open_icon: { zh: 'packet_open_icon', en: 'en_packet_open_icon' },
  no_club_bg: { zh: 'no_club_bg', en: 'no_club_bg_en' },
  select_girl_intro: { zh: 'select_girl_intro', en: 'select_girl_intro_en' },
  select_girl_intro_iphonex: { zh: 'select_girl_intro_iphonex', en: 'select_girl_intro_en_iphonex' },
  pay_tip: { zh: 'pay_tip', en: 'pay_tip_en' },
  register_font: { zh: 'register_zh_font', en: 'register_en_font' },
  invite_intro: { zh: 'invite_intro', en: 'invite_intro_en' },
  video_call_default_bg: { zh: 'video_call_default_bg', en: 'video_call_default_en_bg' },
  video_call_default_min_bg: { zh: 'video_call_default_bg', en: 'video_call_default_min_en_bg' },
  vipCodeTitle: { zh: 'vipCodeTitle', en: 'vipCodeTitleEn' },
  glamourStar: { zh: 'glamourStarZh', en: 'glamourStarEn' },
  left_blank_packet: { zh: 'left_blank_packet_zh', en: 'left_blank_packet_en' },
  right_blank_packet: { zh: 'right_blank_packet_zh', en: 'right_blank_packet_en' },
  redPacket: { zh: 'redPacket', en: 'redPacket' },
  truthCard: both((lang) => [
    230,
    326,
    deck('#2f4a6b', '#141d2b', figure('thought-balloon'), by(lang, '真心话', 'Truth')),
    `i18nAssets/truth-card-${lang}.png`,
  ]),
  adventureCard: both((lang) => [
    230,
    326,
    deck('#7a2436', '#2c1118', figure('fire'), by(lang, '大冒险', 'Dare')),
    `i18nAssets/adventure-card-${lang}.png`,
  ]),
  clubBanker: both((lang) => [
    lang === 'zh' ? 30 : 38,
    13,
    pill(by(lang, '群主', 'Owner'), metal.softGold, ink.brown),
    `i18nAssets/clubBanker${suffix(lang)}.png`,
  ]),
  clubAdministrater: both((lang) => [
    lang === 'zh' ? 38 : 50,
    13,
    pill(by(lang, '群秘书', 'Secretary'), gradient(['#8d9bb0', '#5f6f86'])),
    `i18nAssets/clubAdministrater${suffix(lang)}.png`,
  ]),
  rank_top_desc: both((lang) => [
    180,
    74,
    explanation(
      'trophy',
      by(lang, '榜首有礼', 'A prize for No. 1'),
      by(lang, '每日零点为第一名颁奖', 'Given every midnight'),
    ),
    `i18nAssets/rank-top-desc${suffix(lang)}.png`,
  ]),
  fortune_bottom_desc: both((lang) => [
    180,
    74,
    explanation(
      'gem',
      by(lang, '如何上榜', 'How to get here'),
      by(lang, '送出礼物和红包提升排名', 'Send gifts and Hongbaos'),
    ),
    `i18nAssets/fortune-bottom-desc${suffix(lang)}.png`,
  ]),
  glamour_bottom_desc: both((lang) => [
    180,
    74,
    explanation(
      'gift',
      by(lang, '如何上榜', 'How to get here'),
      by(lang, '收到礼物提升排名', 'Receive gifts'),
    ),
    `i18nAssets/glamour-bottom-desc${suffix(lang)}.png`,
  ]),
  diamond_ani_bg: both((lang) => [
    309,
    217,
    diamondsArrived(lang),
    `i18nAssets/diamond-ani-bg${suffix(lang)}.png`,
  ]),
  updateClubBg: both((lang) => superClub(lang, false)),
  updateClubLongBg: both((lang) => superClub(lang, true)),
  superClubPrivilege: both((lang) => [
    lang === 'zh' ? 254 : 303,
    lang === 'zh' ? 108 : 102,
    privileges(lang),
    `club/super_club_privilege_${lang}.png`,
  ]),
  authLocationVideo: both((lang) => [
    216,
    268,
    allowLocation(
      lang === 'zh'
        ? { title: ['允许“蔓云镇”', '使用您的位置吗？'], choices: ['允许一次', '使用App时允许', '不允许'] }
        : {
            title: ['Allow “Corvida” to', 'use your location?'],
            choices: ['Allow Once', 'Allow While Using App', "Don't Allow"],
          },
    ),
    `permissions/mp4/${lang}/authLocation.mp4`,
    { scale: 2, seconds: 4 },
  ]),
  goToSetForLocationVideo: both((lang) => [
    280,
    180,
    settings(lang, 'location'),
    `permissions/mp4/${lang}/goToSetForLocation.mp4`,
    { scale: 2, seconds: 4 },
  ]),
  goToSetForNotificationVideo: both((lang) => [
    280,
    180,
    settings(lang, 'notification'),
    `permissions/mp4/${lang}/goToSetForNotification.mp4`,
    { scale: 2, seconds: 4 },
  ]),
  buyCardTip1: both((lang) => [
    282,
    20,
    word(
      by(lang, '匿名注册，无需上传照片和视频', 'Sign up anonymously, no photos or videos'),
      'rgba(255,255,255,.72)',
      { face: 'sans', size: 13 },
    ),
    `i18nAssets/buyCardTip1${lang}.png`,
  ]),
  buyCardTip2: both((lang) => [
    282,
    20,
    word(by(lang, '审核未通过，全额退款', 'Full refund if you are not accepted'), 'rgba(255,255,255,.72)', {
      face: 'sans',
      size: 13,
    }),
    `i18nAssets/buyCardTip2${lang}.png`,
  ]),
  remind_icon: both((lang) => [74, 55, remind(lang), `i18nAssets/remind-icon${suffix(lang)}.png`]),
  adventure_title: both((lang) => [
    titleBox.width,
    titleBox.height,
    adventureTitle(lang, metal.gold),
    `i18nAssets/adventure-title${suffix(lang)}.png`,
  ]),
  ...Object.fromEntries(
    Array.from({ length: 20 }, (_, i) => [
      `adventure_linear_${i + 1}`,
      both((lang) => [
        titleBox.width,
        titleBox.height,
        sweep(lang, i / 19),
        `i18nAssets/adventure-light${suffix(lang)}/linear-${String(i + 1).padStart(3, '0')}.png`,
      ]),
    ]),
  ),
  wallNewLabel: both((lang) => [
    109,
    34,
    stack(
      rect(metal.softGold, { radius: 17 }),
      at(0.12, 0.3, 0.12, 0.4, icon('arrow-up', ink.white, { weight: 1.8 })),
      at(0.28, 0.28, 0.62, 0.44, word(by(lang, '有新动态', 'New posts'), ink.white, { size: 14 })),
    ),
    `discover/worldwall/wallNewLabel${suffix(lang, '', 'En')}.png`,
  ]),
  wxFriend: both((lang) => [
    lang === 'zh' ? 43 : 66,
    15,
    pill(by(lang, '微信好友', 'WeChat friend'), metal.green),
    `i18nAssets/wxFriend${suffix(lang, 'Zh', 'En')}.png`,
  ]),
  hideTag: both((lang) => [
    lang === 'zh' ? 43 : 57,
    15,
    pill(by(lang, '身份保密', 'Secret User'), gradient(['#8b867c', '#5f5b53'])),
    `i18nAssets/hideTag${suffix(lang, 'Zh', 'En')}.png`,
  ]),
};
