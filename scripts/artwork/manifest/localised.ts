/** Pictures that differ by language, under one key for both. */
import { at, type Drawing, inset, masked, put, stack } from '../draw';
import { gradient, ink, metal } from '../paint';
import { allowLocation, turnOn } from '../recipes/clip';
import { figure } from '../recipes/figure';
import { badge, icon } from '../recipes/icon';
import { burst, darkCard, evening, glow, rounded, silk } from '../recipes/panel';
import { lines, word } from '../recipes/word';
import { disc, dust, rect, shape } from '../shapes';
import { playingCard } from './club';
import { raffleWords } from './games';
import { both, by, type Entry, type Lang, type Picture } from './types';

const suffix = (lang: Lang, zh = '', en = '-en') => (lang === 'zh' ? zh : en);

const pill = (text: string, ground: string, paint: string = ink.white): Drawing =>
  stack(rect(ground, { radius: 99 }), at(0.1, 0.2, 0.8, 0.6, word(text, paint)));

/** The badge for a member's role in the club: a single character. */
const role = (text: string, ground: string, paint: string = ink.white): Drawing =>
  stack(disc(ground, ink.white, 1), at(0.22, 0.22, 0.56, 0.56, word(text, paint)));
const steel = gradient(['#8d9bb0', '#5f6f86']);

/** A tile above a ranking, which explains how members rise in it. */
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
/** A frame of the light that runs over the title of truth or dare; `time` goes from 0 to 1. */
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
  ...raffleWords,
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
  clubBanker: {
    zh: [22, 22, role('主', metal.softGold, ink.brown), 'i18nAssets/clubBanker.png'],
    en: [46, 19, pill('Owner', metal.softGold, ink.brown), 'i18nAssets/clubBanker-en.png'],
  },
  clubAdministrater: {
    zh: [22, 22, role('秘', steel), 'i18nAssets/clubAdministrater.png'],
    en: [63, 19, pill('Secretary', steel), 'i18nAssets/clubAdministrater-en.png'],
  },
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
            title: ['Allow "Corvida" to', 'use your location?'],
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
    word(
      by(lang, '需提交本人照片并通过视频验证', 'Photos and a video verification are required'),
      'rgba(255,255,255,.72)',
      {
        face: 'sans',
        size: 13,
      },
    ),
    `i18nAssets/buyCardTip2${lang}.png`,
  ]),
  newPlayTitle: both((lang) => [
    180,
    34,
    word(by(lang, '守擂新玩法', 'The New Rules'), ink.brown, { face: 'serif', spacing: by(lang, 6, 0) }),
    `i18nAssets/newPlayTitle${suffix(lang)}.png`,
  ]),
  christmasDes: both((lang) => [
    170,
    22,
    word(by(lang, '圣诞限定头像框', 'A frame for Christmas'), '#ffe9a8', { face: 'serif' }),
    `i18nAssets/christmasDes${suffix(lang)}.png`,
  ]),
  master_banner: both((lang) => [
    234,
    23,
    word(by(lang, '谁是擂主 虚位以待', 'Who will be first?'), metal.gold, {
      face: 'serif',
      spacing: by(lang, 4, 0),
    }),
    `i18nAssets/master_banner${suffix(lang)}.png`,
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
